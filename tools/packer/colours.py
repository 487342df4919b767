"""Colours that code and texts name, but the game's table of them doesn't know."""
import re

from .problems import ROOT, Place, report
from .sources import files_in

TABLE = ROOT / "game/ui/colours.cpp"
MARK = re.compile(r"#([0-9A-F]{6})#")
NUMBERS = re.compile(r"olor.*\b\d+, \d+, \d+")


def check(code):
    """`code` is the text of each file of the game."""
    known = re.findall(r"\{0x(\w{6}), ", code[TABLE])
    texts = {path: path.read_text() for path in files_in(ROOT / "assets/texts")}
    for path, text in (code | texts).items():
        for line, words in enumerate(text.split("\n"), 1):
            for mark in MARK.findall(words):
                if mark not in known:
                    report(Place(path, line), f'{TABLE.relative_to(ROOT)} has no "#{mark}#"')
            if path.suffix != ".xml" and path.stem != TABLE.stem and NUMBERS.search(words):
                report(Place(path, line), "colours in numbers stand in game/ui/colours.h")
