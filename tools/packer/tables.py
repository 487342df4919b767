"""Tables: scrambled as the game reads them, or plain."""
import base64
import csv
import io
import json
import re
import string
import sys
from pathlib import Path

from .problems import Place, report, report_second
from .sources import files_in

SHIFT = 7  # game/core/data_files.h moves the letters forward by as many

# Which ending the game asks for in a folder; what ends in .json stays readable.
ENDINGS = {"jsons": ".ulo", "jsons/character_package": ".ulo"}

NUMBER = re.compile(r"-?(0|[1-9]\d*)(\.\d+)?")
EFFECTS = re.compile(rf"\w+:{NUMBER.pattern}(\|\w+:{NUMBER.pattern})*")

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
    """A sheet as the game splits it: what things do, "damage:5|health:20", becomes JSON."""
    (_, head), *rows = read_sheet(path)
    out = io.StringIO()
    writer = csv.writer(out, lineterminator="\n")
    writer.writerow(head)
    for line, row in rows:
        if len(row) != len(head):
            report(Place(path, line), f"{len(row)} cells, the first row has {len(head)}")
        for column, (name, cell) in enumerate(zip(head, row)):
            if name.startswith(("attr", "bonus")):
                if not EFFECTS.fullmatch(cell):
                    report(Place(path, line), f'"{cell}" is not written as "damage:5|health:20"')
                row[column] = "{" + re.sub(r"(\w+):", r'"\1":', cell).replace("|", ",") + "}"
            elif re.match(r"[-+]?\d", cell) and not NUMBER.fullmatch(cell):  # a spreadsheet's "1,5" or "01. May"
                report(Place(path, line), f'"{cell}" is not written as a number: 1.5')
            elif not cell.isascii() and name.lower() != "name":  # as a ":gold:" that became a medal
                report(Place(path, line), f'"{cell}" has letters that no code knows')
        writer.writerow(row)
    return out.getvalue()


def read_sheet(path):
    """Each row with its line, as any spreadsheet writes it: behind a mark, with semicolons, with empty rows."""
    text = path.read_text("utf-8-sig")
    separator = ";" if ";" in text.partition("\n")[0] else ","
    rows = csv.reader(io.StringIO(text), delimiter=separator, skipinitialspace=True)
    return [(rows.line_num, row) for row in rows if any(row)] or sys.exit(f"{Place(path, 1)}: this sheet is empty")


UNIT = ("id", "render", "range_vision", "health", "armor", "speed", "speed_attack", "power")  # what none can do without


def units(folder, name):
    """The units of a list, "armies" or "orcs", by id. Without this check one that the list forgets, or that lacks
    something, would only be missing in the game."""
    listing = folder / f"{name}.json"
    files = {path.name: path for path in files_in(folder / name)}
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
