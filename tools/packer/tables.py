"""Tables: scrambled as the game reads them, or plain."""
import base64
import csv
import io
import json
import re
import string
from pathlib import Path

from .problems import Place, report, report_second

SHIFT = 7  # game/core/data_files.h moves the letters forward by as many

# Which ending the game asks for in a folder; what ends in .json stays readable.
ENDINGS = {"jsons": ".ulo", "jsons/character_package": ".ulo"}

MOVED = str.maketrans(string.ascii_letters, "".join(
    letters[-SHIFT:] + letters[:-SHIFT] for letters in (string.ascii_lowercase, string.ascii_uppercase)))


def scrambled(text):
    return base64.b64encode(text.encode()).decode().translate(MOVED).encode()


def pack(folder, path):
    """The game's path and the content of one table."""
    place = path.relative_to(folder)
    if path.suffix == ".csv":
        return place.as_posix(), scrambled(sheet(path))
    ending = ENDINGS.get(place.parent.as_posix(), ".json")
    content = path.read_text()
    try:
        content = json.dumps(json.loads(content), ensure_ascii=False, separators=(",", ":"))
    except ValueError as error:
        report(Place(path, getattr(error, "lineno", None)), str(error))
    return place.with_suffix(ending).as_posix(), content.encode() if ending == ".json" else scrambled(content)


def sheet(path):
    """A sheet as the game splits it. Sources put cells with commas in single quotes, so that JSON stays readable."""
    rows = list(csv.reader(io.StringIO(path.read_text()), quotechar="'", skipinitialspace=True))
    out = io.StringIO()
    writer = csv.writer(out, lineterminator="\n")
    for number, row in enumerate(rows, 1):
        if row and len(row) != len(rows[0]):
            report(Place(path, number), f"{len(row)} cells, the first row has {len(rows[0])}")
        for cell in row:
            if cell.startswith("{") and not is_json(cell):
                report(Place(path, number), f"{cell} is no JSON")
        if row:
            writer.writerow(row)
    return out.getvalue()


def is_json(text):
    try:
        json.loads(text)
    except ValueError:
        return False
    return True


UNIT = ("id", "render", "range_vision", "health", "armor", "speed", "speed_attack", "power")  # what none can do without


def units(folder, name):
    """The units of a list, "armies" or "orcs", by id. Without this check one that the list forgets, or that lacks
    something, would only be missing in the game."""
    listing = folder / f"{name}.json"
    files = {path.name: path for path in sorted((folder / name).glob("*.json"))}
    names = [Path(entry).name for entry in re.findall(r'"([\w/]+\.json)"', listing.read_text())]
    for path in (path for file, path in files.items() if file not in names):
        report(Place(path), f"{name}.json doesn't list it")
    found = {}
    for file in names:
        unit = load(files[file]) if file in files else report(Place(listing), f'there is no file "{name}/{file}"')
        if unit and all(key in unit or report(Place(files[file]), f'a unit needs "{key}"') for key in UNIT):
            report_second(Place(files[file]), unit["id"], found)
            found[unit["id"]] = unit
    return found


def load(path):
    """None for a file that pack() has complained of."""
    try:
        return json.loads(path.read_text())
    except ValueError:
        return None
