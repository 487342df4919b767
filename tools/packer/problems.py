"""Mistakes in the sources. All are collected and told together, each with its file and line."""
import os
from pathlib import Path
from typing import NamedTuple, Optional

ROOT = Path(__file__).resolve().parents[2]


class Place(NamedTuple):
    path: Path
    line: Optional[int] = None
    template: Optional["Place"] = None  # that brought it there

    def __str__(self):
        path = os.path.relpath(self.path)  # as compilers do, so that editors open it
        return f"{path}:{self.line}" + (f" (in {self.template})" if self.template else "") if self.line else path


found = {}  # as an ordered set


def report(place, text):
    found[f"{place}: {text}"] = None


def report_second(place, name, known):
    """Whoever copies something and forgets to rename it would replace the first one."""
    if name in known:
        report(place, f'a second "{name}"')
