"""Drawings put together as SVG text: a file, or a rig in one of its looks; recoloured, cut out, enlarged."""
import json
import re
import sys
from functools import cache

from . import markup
from .problems import Place, report

COLOUR = re.compile(r"#[0-9A-Fa-f]{6}\b")
DRAWING = re.compile(r'(<svg[^>]*\sviewBox="0 0 [\d.]+ [\d.]+"[^>]*>)(.*)</svg>', re.S)


@cache
def read(path):
    """A drawing's root tag and what is inside it: nothing, and a report, where it can't be read."""
    root = markup.read(path)
    found = DRAWING.search(re.sub(r"<\?.*?\?>|<!--.*?-->", "", path.read_text(), flags=re.S))
    if root and not found:
        report(root.place, 'a drawing stands in <svg viewBox="0 0 WIDTH HEIGHT">')
    return found.groups() if root and found else ('<svg viewBox="0 0 1 1">', "")


@cache
def load(path):
    try:
        return json.loads(path.read_text())
    except json.JSONDecodeError as error:
        sys.exit(f"{Place(path, error.lineno)}: {error}")  # nearly all is drawn with it


@cache
def canvas(path):
    """Width and height in canvas units."""
    if path.is_dir():
        return tuple(load(path / "rig.json")["canvas"])
    box = re.search(r'viewBox="0 0 (\S+) (\S+)"', read(path)[0])
    return float(box[1]), float(box[2])


def dyed(text, dye):
    """Recoloured, also where a drawing program wrote its colours in small letters."""
    return COLOUR.sub(lambda hit: dye.get(hit[0].upper(), hit[0]), text) if dye else text


@cache
def bare(path, number):
    """A file's inside, with its root's presentation, to stand beside others: ids get a number of their own."""
    root, inside = read(path)
    style = re.sub(r'\s(xmlns|viewBox|data-slice)="[^"]*"', "", root[4:-1])
    inside = re.sub(r'(\bid="|url\(#|href="#)', rf"\g<1>n{number}_", inside)
    return f"<g{style}>{inside}</g>"


def part_file(folder, name, part):
    """A part's drawing, which it may share with another rig."""
    file = folder / f"{part.get('drawing', name)}.svg"
    if canvas(file) != canvas(folder):
        report(Place(file, 1), "its viewBox isn't the canvas of rig.json: it would stand elsewhere")
    return file


def props(folder, part):
    """What stands about in a part: [drawing, x and y of its foot, scale]."""
    placed = ""
    for file, x, y, scale in part.get("props", []):
        wide, high = canvas(folder / f"{file}.svg")
        place = f"translate({x} {y}) scale({scale}) translate({-wide / 2:g} {-high * 11 / 12:g})"
        placed += f'<g transform="{place}">{bare(folder / f"{file}.svg", 0)}</g>'
    return placed


def rig(folder, look, dye):
    """A rig's parts in drawing order, each placed with its parents."""
    parts = load(folder / "rig.json")["parts"]
    added = look.get("add", [])
    replaced = {parts[name].get("instead") for name in added} | set(look.get("hide", []))
    shown = [name for name, part in parts.items()
             if name not in replaced and (name in added or not part.get("optional"))]
    drawing = ""
    for number, name in enumerate(sorted(shown, key=lambda name: parts[name]["order"])):
        places, joint = "", name
        while joint:
            turn, (x, y) = look.get("turn", {}).get(joint), parts[joint]["pivot"]
            places = (f"rotate({turn} {x} {y})" if turn else "") + places
            joint = parts[joint]["parent"]
        inside = props(folder, parts[name]) or bare(part_file(folder, name, parts[name]), number)
        drawing += f'<g transform="{places}">{inside}</g>'
    return dyed(drawing, look.get("dye", {}) | dye)


def whole(inside, box):
    """A drawing of its own; the box is x, y, width and height on the canvas."""
    return f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{" ".join(f"{side:g}" for side in box)}">{inside}</svg>'


def slice(path):
    """The corners that a nine-slice drawing keeps, in canvas units; empty for others."""
    found = re.search(r'data-slice="([^"]*)"', read(path)[0])
    return found[1] if found else ""
