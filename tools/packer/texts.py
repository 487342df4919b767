"""Texts in all languages; what one language says, the others must say with the same placeholders."""
import re

from . import markup
from .problems import ROOT, report, report_second

ROW = re.compile(r'Language\{"(\w+)", "\w+", "(.+?)"\}')
LANGUAGES = dict(ROW.findall((ROOT / "game/core/text.h").read_text()))  # their own names, by code
FORMAT = re.compile(r"%(?:\d*\.?\d*[dsf]|%)")  # filled one after the other
NAMED = re.compile(r"[#@][a-z]\w*[#@]")


def check(path):
    """The texts by key: what each language says."""
    root = markup.read(path)
    found = {}
    for text in root.children if root else []:
        has = text.attributes
        key = has.get("id")
        if text.kind != "text" or not key:
            report(text.place, '<params> holds <text id="..." eng="..."/>, with all languages')
            continue
        report_second(text.place, key, found)
        found[key] = has
        wanted = placeholders(has.get("eng", ""))
        for language, name in LANGUAGES.items():
            if not has.get(language):
                report(text.place, f'"{key}" has no {language} ({name})')
            elif placeholders(has[language]) != wanted:
                report(text.place, f'"{key}": {language} has other placeholders than eng ({" ".join(wanted)})')
    return found


def placeholders(text):
    return FORMAT.findall(text) + sorted(NAMED.findall(text))
