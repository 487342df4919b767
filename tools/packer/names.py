"""Names that lead nowhere: keys of tables that no code reads, and what tables or code name but doesn't exist."""
import json
import re
from collections import Counter
from pathlib import Path

from . import colours, drawing, kinds, parts
from .kinds import KIND, SHOWN, TOLD
from .problems import ROOT, Place, report, report_second
from .sources import files_in
from .tables import read_sheet

FILE = re.compile(r"[\w/]+\.(png|csb|mp3|plist)")
STRING = re.compile(r'"((?:[^"\\]|\\.)*)"')
ROW = re.compile(r'getJson\(json_(\w+)\)\s*\.(?:at|to\w+)\("(\w+)"')
TEXT = re.compile(r"txt_\w*[a-z0-9]")
ASKED = re.compile(r'getText\w*\(text_(\w+),\s*"([\w ]+)"\)')
SPELL = re.compile(r'\{"(\w+)", "item/')
PAGE = re.compile(r'(?:Screens::open|cLobbyPage::get)\("(\w+)"')
# Where one begins: as news of the lobby, at an event, or with a page, whose row ends with it.
LESSON = re.compile(r'\blesson\("(\w+)"\)|LobbyLesson::start\("(\w+)"\)|\{"([a-z]\w*)"(?:, "\w+")?\}\},$', re.M)
AMOUNT = re.compile(r"[\d.^-]+(;.*)?")  # the server parts its gifts by ";"
FREE = "name Name event_id player_id player_name".split()  # what the tables name themselves


def check(tables, files, layouts, texts):
    """`files` are the paths of all that the game can load, `layouts` and `texts` what is in these."""
    code = {path: re.sub(r"(?m)(^|[ \t])//.*", "", path.read_text()) for path in files_in(ROOT / "game")}
    named = kinds.read(tables, files) | {"text": set().union(*texts.values())}
    words = "".join(code.values()) + (ROOT / "host/sample_backend.cpp").read_text()
    check_code(code, tables, files, named)
    check_texts(code, texts)
    check_lessons(code, named)
    check_classes(code, tables)
    parts.check(code, layouts)
    colours.check(code)
    check_equipped(tables.parent, files, texts, named)
    check_wallet(tables.parent / "layouts", layouts, named["currency"])
    check_spells(tables, code, named, words)
    check_skills(tables, named["talent"])
    check_enemies(tables, named["enemy"])
    check_stars(tables)
    check_gear(tables)
    check_deployment(tables / "jsons/deployment.json")
    check_tables(tables, files, layouts, named, words)
    for path in sorted((tables.parent / "art").rglob("[!.]*.json")):
        drawing.load(path)  # it tells where one is broken
        read(path)  # and this, which names come twice


def check_code(code, tables, files, named):
    for path, text in code.items():
        for line, words in enumerate(text.split("\n"), 1):
            place = Place(path, line)
            for name in STRING.findall(words):
                check_file(place, name, files)
                if TEXT.fullmatch(name):
                    check_name(place, "text", name, named)
            for page in PAGE.findall(words):
                check_name(place, "page", page, named)
            for table, key in ROW.findall(words):
                source = tables / f"jsons/{table}.json"
                if source.exists() and key not in json.loads(source.read_text()):
                    report(place, f'{source.name} has no "{key}"')


def check_texts(code, texts):
    """Each file has texts of its own: one that another has would show empty."""
    files = {"main": "text", "ui": "textUI", "attribute": "textAttribute"}
    for path, text in code.items():
        for found in ASKED.finditer(text):
            file = files.get(found[1], f"text_{found[1]}")
            if found[2] not in texts[file]:
                report(line_of(path, text, found), f'{file}.xml has no "{found[2]}"')


def line_of(path, text, found):
    return Place(path, text.count("\n", 0, found.start()) + 1)


def check_lessons(code, named):
    begun = set()
    for path, text in code.items():
        for found in LESSON.finditer(text):
            begun.add(name := found[found.lastindex])
            check_name(line_of(path, text, found), "lesson", name, named)
    for name in named["lesson"] - begun:
        report(Place(ROOT / "game/lessons/lobby_lessons.cpp"), f'nothing begins the lesson "{name}"')


def check_classes(code, tables):
    """Skills and behaviours that no unit ever gets, since the list of their classes has no row for them."""
    battle = ROOT / "game/battle"
    lists = {battle / "skills/skill_list.cpp": r'(?:COMPONENT_NAME = |setName\()("\w+")',
             battle / "behaviours/state_machine.cpp": r"char\* (STATE_\w+) ="}
    units = "".join(path.read_text() for path in files_in(tables / "jsons/armies") + files_in(tables / "jsons/orcs"))
    for path, name in lists.items():
        for header in (header for header in code if header.parent == path.parent and header.suffix == ".h"):
            for found in re.findall(name, code[header]):
                if f"{{{found}," not in code[path] and (found in units or found[0] != '"'):
                    report(Place(path), f"no row for {found} of {header.name}")


def check_tables(tables, files, layouts, named, words):
    # Skills are read by the code, whatever their units say.
    known = readable(words, set().union(*(names for kind, names in named.items() if kind != "talent")))
    places = set(re.findall(r'name="(\w+)"', b"".join(layouts.values()).decode()))
    for path in files_in(tables):
        for line, key, value in entries(read(path), has_rows=path.parent.name == "jsons"):
            place = Place(path, line)
            if value is None:
                if not known(key):
                    report(place, f'no code reads "{key}"')
                continue
            check_file(place, value, files)
            if key != "group":  # of what enemies drop, whose amounts stand behind it
                check_amounts(place, value)
            for kind, one in references(key, value):
                if kind:
                    check_name(place, kind, one, named)
                elif not known(one) and one not in places:
                    report(place, f'nothing is called "{one}"')


def check_amounts(place, text):
    """Goods and prices without one are neither given nor paid."""
    for goods in text.split("|"):
        kind, *rest = goods.split(":")
        if kind in KIND and len(rest) == 1:
            report(place, f'"{goods}" needs an amount')


def check_file(place, name, files):
    if FILE.fullmatch(name) and name not in files:
        report(place, f'there is no file "{name}"')


def check_name(place, kind, name, named):
    if name not in named[kind]:
        report(place, f'there is no {kind} "{name}"')


def check_equipped(assets, files, texts, named):
    """Whether all that has a name has its texts and its pictures, too."""
    for kind, (file, *keys) in TOLD.items():
        for name, key in ((name, key.format(name)) for name in named[kind] for key in keys):
            if key not in texts[file]:
                report(Place(assets / f"texts/{file}.xml"), f'{kind} "{name}" needs a text "{key}"')
    for kind, patterns in SHOWN.items():
        for path in (pattern.format(name) for pattern in patterns for name in named[kind]):
            check_file(Place(assets), path, files)


def check_wallet(sources, layouts, currencies):
    for label in (f"lbl{name.capitalize()}" for name in currencies):
        if f'name="{label}"'.encode() not in layouts["nodes/top_bar.csb"]:
            report(Place(sources / "nodes/top_bar.xml"), f'the wallet has no "{label}"')


def check_spells(tables, code, named, words):
    effects = ROOT / "game/battle/spells/item_effect.cpp"
    for row in SPELL.finditer(code[effects]):
        check_name(line_of(effects, code[effects], row), "spell", row[1], named)
    for spell, row in named["spell"].items():
        if f'"{spell}"' not in words and "mana" not in row["attr"]:  # who brings mana needs no code
            report(Place(tables / "jsons/items.json"), f'no code casts "{spell}"')


def check_skills(tables, skills):
    """Each skill of the player's cats needs cards, from a chest, the shop, the wheel or anything else."""
    cards = re.findall(r"\bmaterial_skill[:,](\w+)", "".join(path.read_text() for path in files_in(tables)))
    for path in files_in(tables / "jsons/armies"):
        for line, key, _ in entries(read(path)):
            if key in skills - {*cards}:
                report(Place(path, line), f'nothing brings cards for "{key}"')


def check_enemies(tables, enemies):
    """Each comes in a stage, or out of another one."""
    files = files_in(tables / "jsons/orcs") + files_in(tables.parent / "campaign")
    words = Counter(re.findall(r"\w+", "".join(path.read_text() for path in files)))
    for enemy in sorted(enemies):
        if words[enemy] < 2:  # its own file has its name
            report(Place(tables.parent / "campaign"), f'no stage has "{enemy}"')


def check_stars(tables):
    """The game goes without a unit that lacks a number for one of its stars."""
    for path in files_in(tables / "jsons/armies") + files_in(tables / "jsons/orcs"):
        for text, numbers in read(path).items():
            line, _, key = text.partition(":")
            if isinstance(numbers, list) and key != "variants" and len(numbers) != 5:
                report(Place(path, line), f'"{key}" needs five numbers, one for each star')


def check_gear(tables):
    """Saves know some pieces by their row, and some by their id."""
    for sheet in ("swords", "heads", "body", "shoes"):
        path = tables / f"data/weapons/{sheet}.csv"
        for number, row in enumerate(read(path)):
            line, _, name = next(iter(row.values())).partition(":")
            if name != str(number):
                report(Place(path, line), f'the id has to be {number}: new pieces go to the end, and none goes away')
                break


def check_deployment(path):
    """What the game asks for stands right behind the server's address."""
    if not (json.loads(path.read_text()).get("backend") or "/").endswith("/"):
        report(Place(path), '"backend" has to end with "/"')


def read(path):
    """The table, with its line before each text: "12:health"."""
    if path.suffix == ".json":
        lines = path.read_text().splitlines()
        text = "\n".join(STRING.sub(rf'"{number}:\1"', line) for number, line in enumerate(lines, 1))
        return json.loads(text, object_pairs_hook=lambda rows: dict(named_once(path, rows)))
    head, *rows = ([f"{line}:{cell}" for cell in row] for line, row in read_sheet(path))
    return [dict(zip(head, row)) for row in named_once(path, rows)]


def named_once(path, rows):
    """The rows, whose first cell or key is their name."""
    names = set()
    for line, _, name in (row[0].partition(":") for row in rows):
        report_second(Place(path, line), name, names)
        names.add(name)
    return rows


def readable(code, named):
    """Whether code can read a key: it has the word itself or a format of it, or the key is something's name."""
    words = set(STRING.findall(code)) | named
    formats = [re.escape(word).replace("%d", r"\d+").replace("%s", r"\w+") for word in words
               if re.fullmatch(r"[a-z]\w*_%[ds]", word)]
    pattern = re.compile("|".join(formats))
    return lambda key: key in words or pattern.fullmatch(key)


def entries(value, has_rows=False, key=""):
    """(line, key, None) of each key, (line, key, text) of each text under it."""
    if isinstance(value, str):
        line, _, text = value.partition(":")
        yield int(line), key, text
    elif isinstance(value, list):
        for one in value:
            yield from entries(one, has_rows, key)
    elif isinstance(value, dict):
        # Where every key has a table of its own, the keys are names that the tables give.
        are_names = has_rows and all(isinstance(one, (dict, list)) for one in value.values())
        for name, one in value.items():
            line, _, name = name.partition(":")
            if ":" in name or are_names and key in KIND:  # "money:gold" is a reward
                yield int(line), key, name
            elif not are_names:
                yield int(line), name, None
            yield from entries(one, has_rows, name)


def references(key, text):
    """(kind, name) of all that a text names, as "Archer:1|Healer:2" or "gem:ruby_1:4|money:gold:5"; no kind for words
    that the code, a table or a layout has to know."""
    for part in re.split(r"\||&&", text):
        first, *rest = re.split(r":|==", part)
        if rest[:1] == ["iap"]:
            yield "product", rest[1]
        elif first in KIND and rest:
            yield KIND[first], rest[0]
            if rest[1:] and not AMOUNT.fullmatch(rest[1]):
                yield None, rest[1]
        elif key in KIND and not FILE.fullmatch(text) and not re.match(r"-?\d|$", first):
            yield KIND[key], first
        elif re.fullmatch(r"[A-Za-z]\w*", first) and key not in FREE and "://" not in text:
            yield None, first
