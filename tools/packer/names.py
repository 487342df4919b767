"""Names that lead nowhere: keys of tables that no code reads, and what tables or code name but doesn't exist."""
import csv
import json
import re
from pathlib import Path

from . import campaign
from .problems import ROOT, Place, report

# Keys whose value names something. Rewards and conditions begin with them, too: "gem:ruby_1:4", "army_lock==Ninja".
NAMING = {
    "army": "army_unlock army_lock material_army formation",
    "unit": "army_random",
    "enemy": "enemy_id spawn_list die_to_reborn",
    "spell": "item_active item_random",
    "chest": "chest chest_id",
    "gem": "gem gem_evolve",
    "material": "castle_material event_material",
    "wave": "map_rules",
    "figure": "render render_fire render_ice render_lightning url",
    "offer's card": "ui",
    "rival's plan": "plan",
}
KIND = {key: kind for kind, keys in NAMING.items() for key in keys.split()}
FILE = re.compile(r"[\w/]+\.(png|csb|mp3|plist)")
STRING = re.compile(r'"((?:[^"\\]|\\.)*)"')


def check(tables, files):
    """`files` are the paths of all that the game can load."""
    code = {path: re.sub(r"(^|\s)//.*", "", path.read_text()) for path in sorted((ROOT / "game").rglob("*.*"))}
    for path, text in code.items():
        for line, words in enumerate(text.split("\n"), 1):
            for name in STRING.findall(words):
                check_file(Place(path, line), name, files)

    content = {path.relative_to(tables).as_posix(): read(path) for path in sorted(tables.rglob("*.*"))}
    check_skills(tables, content)
    named = names(content, files)
    named["wave"] = {words[0] for path in (tables.parent / "campaign").glob("[!l]*") for _, words in campaign.lines(path, 2)}
    server = (ROOT / "host/sample_backend.cpp").read_text()
    known = readable("".join(code.values()) + server, set().union(*named.values()))
    for name, table in content.items():
        path = tables / name
        for line, key, value in entries(table, has_rows=path.parent.name == "jsons"):
            place = Place(path, line)
            if value is None:
                if not known(key):
                    report(place, f'no code reads "{key}"')
                continue
            check_file(place, value, files)
            for kind, one in references(key, value):
                if one not in named[kind]:
                    report(place, f'there is no {kind} "{one}"')


def check_file(place, name, files):
    if FILE.fullmatch(name) and name not in files:
        report(place, f'there is no file "{name}"')


def check_skills(tables, content):
    """Each skill of the player's cats needs cards, from a chest, the shop, the wheel or anything else."""
    cards = set(re.findall(r"\bmaterial_skill[:,](\w+)", "".join((tables / name).read_text() for name in content)))
    for name, army in content.items():
        if not name.startswith("jsons/armies/"):
            continue
        skills = next((value for key, value in army.items() if key.endswith(":talents")), {})
        for line, _, skill in (key.partition(":") for key in skills):
            if skill not in cards:
                report(Place(tables / name, int(line)), f'nothing brings cards for "{skill}"')


def read(path):
    """The table, with its line before each text: "12:health"."""
    lines = path.read_text().splitlines()
    if path.suffix == ".json":
        return json.loads("\n".join(STRING.sub(rf'"{number}:\1"', line) for number, line in enumerate(lines, 1)))
    sheet = csv.reader(lines, quotechar="'", skipinitialspace=True)
    head, *rows = ([f"{sheet.line_num}:{cell}" for cell in row] for row in sheet if row)
    return [dict(zip(head, row)) for row in rows]


def names(content, files):
    """What exists, by kind."""
    def keys(table):
        return {key.partition(":")[2] for key in content[f"jsons/{table}.json"]}

    def plans():
        rivals = content["jsons/sample_rivals.json"]
        return {name.partition(":")[2] for key in rivals if key.endswith(":plans") for name in rivals[key]}

    def ids(folder):
        return {text for name, table in content.items() if name.startswith(folder)
                for _, key, text in entries(table) if key == "id" and text}

    def stems(folder):
        return {Path(path).stem for path in files if path.startswith(folder)}

    armies, enemies = ids("jsons/armies/"), ids("jsons/orcs/")
    return {"army": armies, "enemy": enemies, "unit": armies | enemies, "spell": keys("items"), "chest": keys("chest"),
            "gem": ids("data/weapons/gems"), "material": ids("data/weapons/materials"),
            "figure": stems("jsons/character_package/"), "offer's card": stems("dialogs/shop/special_offers/"),
            "rival's plan": plans()}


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
    """(kind, name) of all that a text names: "Archer:1|Healer:2", "gem:ruby_1:4|money:gold:5"."""
    for part in re.split(r"\||&&", text):
        first, *rest = re.split(r":|==", part)
        if first in KIND and rest:
            yield KIND[first], rest[0]
        elif key in KIND and not FILE.fullmatch(text) and not re.match(r"\d|$", first):
            yield KIND[key], first
