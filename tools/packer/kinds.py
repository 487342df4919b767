"""All that has a name, by kind, and which keys of tables name it."""
import json
import re
from pathlib import Path

from . import campaign
from .problems import ROOT
from .sources import files_in
from .tables import read_sheet, units

# Keys whose value names something. Rewards and conditions begin with them, too: "gem:ruby_1:4", "army_lock==Ninja".
NAMING = {
    "army": "army_unlock army_lock material_army formation",
    "unit": "army_random army_id",
    "enemy": "enemy_id spawn_list die_to_reborn",
    "spell": "item item_active item_random",
    "chest": "chest chest_id",
    "group of gifts": "random",
    "gem": "gem gem_evolve",
    "material": "castle_material event_material",
    "talent": "material_skill",
    "weapon": "weapon", "helmet": "head", "armour": "body", "pair of shoes": "shoes", "scroll": "material",
    "currency": "money",
    "product": "iap",
    "special good": "misc",
    "wave": "map_rules map_url",
    "behaviour": "default_state force_default_state",
    "figure": "render render_fire render_ice render_lightning url",
    "offer's card": "ui",
    "rival's plan": "plan",
    "mission": "unlock_by",
    "achievement": "require_achievement",
    "event": "unlock_by_event",
    "text": "title_id desc_id",
}
KIND = {key: kind for kind, keys in NAMING.items() for key in keys.split()}

# What players read of each kind: the file of texts, and its keys there.
TOLD = {
    "unit": ("text_armies", "txt_cat_{}"), "army": ("text_armies", "txt_desc_cat_{}"),
    "talent": ("text_skills", "txt_name_{}", "txt_title_{}"), "spell": ("text_item", "txt_name_{}", "txt_title_{}"),
    "gem": ("text_gems", "{}"), "chest": ("text", "{}"), "mission": ("text_raid", "txt_{}"), "achievement": ("text_achievement", "{}"),
    "task of the day": ("text_quest_daily", "{}"),
}

# Files that the code asks for by the name of each.
SHOWN = {
    "currency": ("nodes/money/{}.csb", "icons/challenge/ic_{}_reward.png", "icons/rank/icon_{}.png"),
    "spell": ("icons/promotion/{}.png",), "talent": ("icons/skills/{}.png",),
    "weapon": ("icons/weapons/{}.png",), "helmet": ("icons/heads/{}.png",),
    "armour": ("icons/body/{}.png",), "pair of shoes": ("icons/shoes/{}.png",),
    "card": ("icons/promotion/card_{}_lv1.png",),
}

# Where kinds are listed: in sheets by a column, in the code by how a row begins.
SHEETS = {
    "gem": "weapons/gems id", "material": "weapons/materials id", "scroll": "weapons/scrolls id",
    "weapon": "weapons/swords id", "helmet": "weapons/heads id", "armour": "weapons/body id",
    "pair of shoes": "weapons/shoes id",
    "event": "event/event_season event_id",
}
ROWS = {
    "page": ("screens/pages.cpp", r'cLobbyPage\{\s*"(\w+)"'),
    "lesson": ("lessons/lobby_lessons.cpp", r'Lesson\{"(\w+)"'),
    "currency": ("rules/goods/currency.cpp", r'Currency\{"(\w+)"'),
    "behaviour": ("battle/behaviours/state_names.h", r'STATE_\w+ = "(\w+)"'),
    "special good": ("rules/goods/unit_content_looks.cpp", r'Special\{"(\w+)"'),
}


def rows(kind):
    """The names that the code lists, in its order."""
    file, row = ROWS[kind]
    return re.findall(row, (ROOT / "game" / file).read_text())


def read(tables, files):
    """The names of each kind; `files` are the paths of all that can be loaded."""
    def table(name):
        return json.loads((tables / f"jsons/{name}.json").read_text())

    def column(sheet, key):
        (_, head), *rows = read_sheet(tables / f"data/{sheet}.csv")
        return {dict(zip(head, row)).get(key, "") for _, row in rows}

    def below(rows):
        return {name for row in rows.values() for name in row}

    def stems(folder):
        return {Path(path).stem for path in files if path.startswith(folder)}

    armies, enemies = (units(tables / "jsons", name) for name in ("armies", "orcs"))
    waves = {words[0] for path in files_in(tables.parent / "campaign") if path.name[0] != "l"
             for _, words in campaign.lines(path, 2)}
    return {
        "army": armies, "enemy": enemies, "unit": armies | enemies, "wave": waves,
        "card": {army.lower() for army in armies},
        "talent": below({name: army.get("talents", {}) for name, army in armies.items()}),
        "spell": table("items"), "chest": table("chest"), "group of gifts": table("gift_group"),
        "product": below(table("iap")), "mission": below(table("raid")["missions"]),
        "achievement": table("archievement"), "task of the day": table("quest_daily"),
        "figure": stems("jsons/character_package/"), "offer's card": stems("dialogs/shop/special_offers/"),
        "rival's plan": table("sample_rivals")["plans"],
        "gift code": {code["id"] for code in table("sample_server")["gift_codes"]},
        **{kind: column(*place.split()) for kind, place in SHEETS.items()},
        **{kind: set(rows(kind)) for kind in ROWS},
    }
