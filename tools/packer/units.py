"""Units: what of a rig and a skeleton each of them needs, and the pictures of its parts."""
import json

from . import drawing, figures, poses
from .pictures import Picture
from .problems import Place, report
from .store import Recipe

IN_BATTLE = 1 / 0.375  # the game shows units at 0.375 of their layout's size, and big ones at their army's scale
USUAL = 240  # the canvas of most units
BATTLE = ("idle", "moving", "attack", "attack_crit", "skill", "celebrate", "die", "revive", "appear")
SHEETS = {"cat": "army_cat/cat_body", "skeleton_sword": "zombie/skeleton/skeleton",
          "skeleton_archer": "zombie/skeleton/skeleton", "bone_kamikaze": "zombie/skeleton/skeleton"}


DRAWN = ("rig", "look", "add", "skeleton")  # every other key of a row is an action


def read(art):
    path = art / "animations/units.json"
    try:
        rows = json.loads(path.read_text())
    except ValueError as error:
        report(Place(path, error.lineno), str(error))
        return []
    lines = path.read_text().splitlines()
    units = []
    for name, row in rows.items():
        if missing := lacking(art, row):
            report(Place(path, next(number for number, line in enumerate(lines, 1) if f'"{name}":' in line)), missing)
        else:
            units.append(Unit(art, name, row))
    return units


def lacking(art, row):
    """What a row names though nobody has drawn it, or None."""
    rig, skeleton = art / row.get("rig", "") / "rig.json", art / f'animations/{row.get("skeleton")}.json'
    if not rig.exists():
        return f'there is no rig "{row.get("rig")}"'
    if row.get("look") not in drawing.load(rig)["looks"]:
        return f'the rig has no look "{row.get("look")}"'
    if not skeleton.exists():
        return f'there is no skeleton "{row.get("skeleton")}"'
    known = poses.skeleton(art / "animations", row["skeleton"])["animations"]
    moves = (move for action, move in row.items() if action not in DRAWN and isinstance(move, str))
    return next((f'the skeleton has no animation "{move}"' for move in moves if move not in known), None)


class Unit:
    """What is known of a unit before its movement is worked out."""

    def __init__(self, art, name, row):
        self.name, self.row, self.folder = name, row, art / row["rig"]
        self.rig = drawing.load(self.folder / "rig.json")
        look = self.rig["looks"][row["look"]]
        self.look = look | {"add": look.get("add", []) + row.get("add", [])}
        self.skeleton = poses.skeleton(art / "animations", row["skeleton"])
        self.home = f"armies/{name}"
        self.animations = {action: animation for action in self.actions() if (animation := self.animation(action))}
        self.hurt = self.skeleton["animations"].get("get_hit")
        self.parts = self.used_parts()
        home = f"armies/{SHEETS.get(row['rig'], f'zombie/{self.folder.name}/{self.folder.name}')}"
        self.sheet = f"{home}.plist"
        self.page = name if row["rig"] == "cat" else ""  # a battle has few kinds of them
        self.gear = set()  # the parts that change with the stars
        self.wounds = set()  # those that show how badly the unit is hurt
        self.pictures = {picture.name: picture for picture in self.draw_parts()}

    def actions(self):
        """Those of all units, and what the row names beside them."""
        named = [key for key in self.row if key not in DRAWN]
        usual = [name for name in BATTLE if name != "attack_crit" or not self.shoots()]  # that one is a blow
        return [*usual, *(name for name in named if name not in usual)]

    def animation(self, action):
        found = self.row.get(action, action)
        while isinstance(found, str):  # a name stands for that animation
            found = self.skeleton["animations"].get(found)
        return found

    def used_parts(self):
        """The parts that the look or a movement may show, and those that they hang on."""
        parts, used = self.rig["parts"], set(self.look["add"])
        used |= {name for name, part in parts.items() if not part.get("optional")}
        seen = [*self.animations.values(), *([self.hurt] if self.hurt else [])]
        states = {key[1] for animation in seen for tracks in animation["keys"].values()
                  for key in tracks.get("show", [])}
        used |= {f"{name}_{state}" for name in used for state in states if f"{name}_{state}" in parts}
        for animation in self.animations.values():
            used |= {name for name, tracks in animation["keys"].items()
                     if name in parts and any(key[1] == "on" for key in tracks.get("show", []))}
        for name in list(used):
            while name := parts[name]["parent"]:
                used.add(name)
        return {name: part for name, part in parts.items() if name in used}

    def draw_parts(self):
        """One for each part, for each star where the gear changes with it, and for each state of what breaks."""
        levels = drawing.load(self.folder / "levels.json") if (self.folder / "levels.json").exists() else {}
        box = [0, 0, *self.rig["canvas"]]
        for name, part in self.parts.items():
            bare = drawing.bare(drawing.part_file(self.folder, name, part), 0)
            dye = self.look.get("dye", {})
            drawn = [drawing.dyed(bare, dye | level["dye"]) for level in levels.values()] or [drawing.dyed(bare, dye)]
            if len(set(drawn)) > 1:
                self.gear.add(name)
                names = [f"{self.home}/lv{star}/{name}.png" for star in range(1, len(drawn) + 1)]
            elif part.get("wounds"):
                self.wounds.add(name)
                drawn = drawn[:1] + [drawn[0] + drawing.bare(self.folder / f"wounds_{state}.svg", 1) for state in (1, 2, 3)]
                names = [f"{self.home}/wounds_{state}/{name}.png" for state in range(4)]
            else:
                names = [f"{self.home}/{name}.png"]
            for path, inside in zip(names, drawn):
                yield Picture(path, self.sheet, drawing.whole(inside, box), figures.RESOLUTION, "", self.page)

    def shoots(self):
        return self.row.get("attack", "").startswith(("range_", "cast"))

    def markers(self):
        """Places that effects start from, on the canvas."""
        x, y = self.rig["ground"]
        reach = self.rig["canvas"][0] * 0.3
        found = {"skill_marker": (x + reach, y - 10), "marker_skill_1": (x + reach, y - 10)}
        if self.row["skeleton"] == "giant":
            found["quake_marker"] = found["weapon"] = (x + reach, y)
        return found

    def recipe(self):
        """Its layout and its character file."""
        folders = dict.fromkeys(self.gear, "lv1/") | dict.fromkeys(self.wounds, "wounds_0/")
        parts = {name: part | {"picture": f"{self.home}/{folders.get(name, '')}{name}.png", "gear": name in self.gear,
                               "wounds": name in self.wounds} for name, part in self.parts.items()}
        rig = {"parts": parts, "ground": self.rig["ground"], "canvas": self.rig["canvas"],
               "size": IN_BATTLE * USUAL / self.rig["canvas"][0], "markers": self.markers(), "shoots": self.shoots()}
        paths = [f"{self.home}.csb", f"jsons/character_package/{self.name}.ulo"]
        paths += [f"{self.home}_eyes.csb"] if self.hurt else []
        return Recipe(paths, figures.pack, (self.home, rig, self.look, self.skeleton["groups"], self.animations,
                                            self.hurt, self.sheet))
