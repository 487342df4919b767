"""Lists of the form "game path = source", where braces write a series in one line."""
import re
from itertools import product

from .problems import Place, report

BRACES = re.compile(r"\{([^{}]*)\}")


def read(path):
    """(place, path of the game, source) of each line; a [heading] has no source."""
    for number, line in enumerate(path.read_text().splitlines(), 1):
        line, place = line.partition("#")[0].strip(), Place(path, number)
        if line.startswith("["):
            yield place, line, ""
        elif line:
            name, _, source = (side.strip() for side in line.partition("="))
            if name and source:
                yield place, name, source
            else:
                report(place, "a line is: path of the game = source")


def spread(name, source):
    """One pair for each way through the name's {braces}; those of the source run along with them, one by one.
    Empty ones stand for the same words."""
    lists = [words(braces) for braces in BRACES.findall(name)]
    if len(BRACES.findall(source)) > len(lists):
        raise ValueError("there are more braces on the right than on the left")
    along = [words(braces) if braces else lists[number] for number, braces in enumerate(BRACES.findall(source))]
    if any(len(each) != len(other) for each, other in zip(along, lists)):
        raise ValueError("the braces on the right don't run along with those on the left")
    for indexes in product(*(range(len(each)) for each in lists)):
        yield tuple(fill(text, [each[index] for each, index in zip(among, indexes)])
                    for text, among in ((name, lists), (source, along)))


def words(braces):
    """"1-6" counts, "a,b" lists."""
    count = re.fullmatch(r"(\d+)-(\d+)", braces)
    return [str(n) for n in range(int(count[1]), int(count[2]) + 1)] if count else braces.split(",")


def fill(text, values):
    rest = iter(values)
    return BRACES.sub(lambda _: next(rest), text)
