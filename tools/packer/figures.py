"""Units: a rig and its movements become a layout that the game plays, a sheet of its parts, and a character file."""
import json
import math

from . import drawing, markup, poses, tables
from .markup import Element
from .pictures import Picture
from .store import Recipe

RESOLUTION = 1.25  # pixels a canvas unit
POINT = RESOLUTION / 2  # points a canvas unit, as the pictures are drawn
IN_BATTLE = 1 / 0.375  # the game shows units at 0.375 of their layout's size
BATTLE = ("idle", "moving", "attack", "attack_crit", "skill", "celebrate", "die", "revive", "appear")
RANGES = {"moving": "move", "attack": "atk"}  # actions whose movement the game plays by another name, too
SHEETS = {"cat": "army_cat/cat_body", "skeleton_sword": "zombie/skeleton/skeleton",
          "skeleton_archer": "zombie/skeleton/skeleton", "bone_kamikaze": "zombie/skeleton/skeleton"}
# The game looks for these names to put its own pictures there; ours are drawn for each cat.
NAMES = {"hand_left": "paw_left", "hand_right": "paw_right", "ear_left": "left_ear", "ear_right": "right_ear"}
CLOSE = {"position": 0.3, "rotation": 0.5, "scale": 0.006, "opacity": 6}  # how far keys may leave the drawn movement


class Unit:
    """What is known of a unit before its movement is worked out."""

    def __init__(self, art, name, row):
        self.name, self.row, self.folder = name, row, art / row["rig"]
        self.rig = drawing.load(self.folder / "rig.json")
        look = self.rig["looks"][row["look"]]
        self.look = look | {"add": look.get("add", []) + row.get("add", [])}
        self.skeleton = poses.skeleton(art / "animations", row["skeleton"])
        self.fights = row["skeleton"] != "things"
        self.home = f"armies/{name}" if self.fights else f"figures/{name}"
        self.animations = {action: animation for action in self.actions() if (animation := self.animation(action))}
        self.parts = self.used_parts()

    def actions(self):
        """Those of all units, and what the row names beside them; things play all that concerns them."""
        known = {"rig", "look", "add", "skeleton"}
        named = [key for key in self.row if key not in known]
        if self.fights:
            return [*BATTLE, *(name for name in named if name not in BATTLE)]
        return [*(name for name, animation in self.skeleton["animations"].items() if self.concerns(animation)), *named]

    def concerns(self, animation):
        """Whether it moves anything here, and shows no part that is not."""
        parts, keys = self.rig["parts"], animation["keys"]
        shown = [name for name, tracks in keys.items() if any(key[1] == "on" for key in tracks.get("show", []))]
        return all(name in parts for name in shown) and any(name == "all" or name in parts for name in keys)

    def animation(self, action):
        found = self.row.get(action, action)
        while isinstance(found, str):  # a name stands for that animation
            found = self.skeleton["animations"].get(found)
        return found

    def used_parts(self):
        """The parts that the look or a movement may show, and those that they hang on."""
        parts, used = self.rig["parts"], set(self.look["add"])
        used |= {name for name, part in parts.items() if not part.get("optional")}
        states = {key[1] for animation in self.animations.values() for tracks in animation["keys"].values()
                  for key in tracks.get("show", [])}
        used |= {f"{name}_{state}" for name in used for state in states if f"{name}_{state}" in parts}
        for animation in self.animations.values():
            used |= {name for name, tracks in animation["keys"].items()
                     if name in parts and any(key[1] == "on" for key in tracks.get("show", []))}
        for name in list(used):
            while name := parts[name]["parent"]:
                used.add(name)
        return {name: part for name, part in parts.items() if name in used}

    def pictures(self):
        """One for each part, and for each star where the gear changes with it."""
        levels = drawing.load(self.folder / "levels.json") if (self.folder / "levels.json").exists() else {}
        sheet = f"armies/{SHEETS.get(self.row['rig'], f'zombie/{self.folder.name}/{self.folder.name}')}.plist"
        sheet = sheet if self.fights else f"{self.home}.plist"
        box = [0, 0, *self.rig["canvas"]]
        self.gear = set()
        for name in self.parts:
            bare = drawing.bare(self.folder / f"{name}.svg", 0)
            dye = self.look.get("dye", {})
            drawn = [drawing.dyed(bare, dye | level["dye"]) for level in levels.values()] or [drawing.dyed(bare, dye)]
            if len(set(drawn)) > 1:
                self.gear.add(name)
                names = [f"{self.home}/lv{star}/{name}.png" for star in range(1, len(drawn) + 1)]
            else:
                names = [f"{self.home}/{name}.png"]
            yield from (Picture(path, sheet, drawing.whole(inside, box), RESOLUTION, "") for path, inside in zip(names, drawn))

    def markers(self):
        """Places that attacks and effects start from, on the canvas; what shoots or casts does it from its weapon."""
        if not self.fights:
            return {}
        x, y = self.rig["ground"]
        reach = self.rig["canvas"][0] * 0.3
        found = {"skill_marker": (x + reach, y - 10), "marker_skill_1": (x + reach, y - 10)}
        if self.row["skeleton"] == "giant":
            found["quake_marker"] = (x + reach, y)
        if self.row.get("attack", "").startswith(("range_", "cast")):
            found["weapon"] = (x + reach * 0.9, y - 46)
        return found

    def recipe(self, sheet):
        """Its layout and its character file."""
        parts = {name: part | {"picture": f"{self.home}/{'lv1/' if name in self.gear else ''}{name}.png",
                               "gear": name in self.gear} for name, part in self.parts.items()}
        rig = {"parts": parts, "ground": self.rig["ground"], "canvas": self.rig["canvas"],
               "size": IN_BATTLE if self.fights else 1, "markers": self.markers()}
        paths = [f"{self.home}.csb"] + ([f"jsons/character_package/{self.name}.ulo"] if self.fights else [])
        return Recipe(paths, pack, (self.home, rig, self.look, self.skeleton["groups"], self.animations, sheet, self.fights))


# --- The layout: worked out apart from the plan, since it takes its time


def pack(home, rig, look, groups, animations, sheet, fights):
    figure = poses.Figure(rig, look, groups)
    slots = places(rig["parts"])
    rest, ranges, tracks, start = figure.rest(), [], {}, 0
    for action, animation in animations.items():
        frames = list(figure.poses(animation))
        ranges.append((RANGES.get(action, action), start, start + animation["frames"]))
        film = {"root": [seen_from(rig["ground"], place, opacity, "") for place, opacity, _ in frames]}
        for slot, names in slots.items():
            pivot = rig["parts"][slot]["pivot"]
            film[slot] = filled([next((seen_from(pivot, *seen[name], rig["parts"][name]["picture"])
                                       for name in names if name in seen), None) for _, _, seen in frames])
        for slot, states in film.items():
            tracks.setdefault(slot, []).append((start, states))
        start += animation["frames"] + 1
    layout = tree(rig, slots, rest, tracks)
    layout.attributes["sheets"] = sheet
    layout.children.append(timeline(rig, ranges, tracks))
    done = [markup.write(layout).encode()]
    if fights:
        done.append(tables.scrambled(json.dumps(character(home, rig, slots, animations, ranges))))
    return done


def places(parts):
    """Parts that stand in for one another at the same joint share a node: the first name is the node's."""
    slots = {}
    for name, part in parts.items():
        other = parts.get(part.get("instead"), {})
        same = all(part[key] == other.get(key) for key in ("pivot", "parent", "order"))
        slots.setdefault(part["instead"] if same else name, []).append(name)
    return slots


def seen_from(pivot, place, opacity, picture):
    """A part's state as a node has it, about its pivot: x, y, degrees, scales, opacity, picture."""
    a, b, c, d, x, y = place
    wide = math.hypot(a, b)
    turn = math.degrees(math.atan2(b, a)) if wide > 1e-6 else 0
    high = (a * d - b * c) / wide if wide > 1e-6 else 0
    u, v = pivot
    return {"position": (a * u + c * v + x, b * u + d * v + y), "rotation": (turn,), "scale": (wide, high),
            "opacity": (opacity * 255,), "picture": picture if abs(wide * high) > 0.01 else None}


def filled(states):
    """While a part is away, its node waits where it was last, or will be."""
    known = next((state for state in states if state), None)
    for number, state in enumerate(states):
        known = state or (known and known | {"picture": None})
        states[number] = known
    return states


def tree(rig, slots, rest, tracks):
    """The layout's nodes, from the lowest part to the highest."""
    width, height = rig["canvas"]
    body = Element("node", {"name": "root"}, None)
    for slot in sorted(slots, key=lambda name: rig["parts"][name]["order"]):
        shown = next((name for name in slots[slot] if name in rest[2]), None)
        if not shown and not any(state and state["picture"] for _, states in tracks[slot] for state in states):
            del tracks[slot]
            continue
        part = rig["parts"][shown or slots[slot][0]]
        state = seen_from(part["pivot"], *rest[2].get(shown, ((1, 0, 0, 1, 0, 0), 1)), part["picture"])
        x, y = part["pivot"]
        node = {"name": NAMES.get(slot, slot), "at": value(rig, slot, "position", state["position"]),
                "anchor": f"{x / width:.5g} {1 - y / height:.5g}", "picture": part["picture"]}
        if abs(state["rotation"][0]) > 0.1:
            node["turn"] = value(rig, slot, "rotation", state["rotation"])
        if not shown:
            node["hidden"] = "true"
        body.children.append(Element("sprite", node, None))
    root = Element("node", {"name": "root", "scale": value(rig, "root", "scale", (1, 1))}, None, [body])
    markers = [Element("node", {"name": name, "at": value(rig, "root", "position", at)}, None)
               for name, at in rig["markers"].items()]
    return Element("layout", {"size": "0 0"}, None, [root, *markers])


def timeline(rig, ranges, tracks):
    found = [Element("range", {"name": name, "from": str(first), "to": str(last)}, None) for name, first, last in ranges]
    for slot, films in tracks.items():
        path = "root" if slot == "root" else f"root/root/{NAMES.get(slot, slot)}"
        found += [Element("track", {"path": path, "property": kind}, None, keys)
                  for kind, keys in slot_tracks(rig, slot, films)]
    return Element("timeline", {"frames": str(ranges[-1][2])}, None, found)


def slot_tracks(rig, slot, films):
    shown = [key(start + frame, str(bool(states[frame] and states[frame]["picture"])).lower(), {})
             for start, states in films for frame in changes([bool(state and state["picture"]) for state in states])]
    films = [(start, states) for start, states in films if states[0]]  # it may never be seen in some
    for kind, close in CLOSE.items():
        keys = []
        for start, states in films:
            for number, (frame, now) in enumerate(thinned([state[kind] for state in states], close, kind == "rotation")):
                jump = {"ease": "hold"} if number == 0 and keys else {}
                keys.append(key(start + frame, value(rig, slot, kind, now), jump))
        if len({one.attributes["value"] for one in keys}) > 1:
            yield kind, keys
    if slot == "root":
        return
    pictures = [key(start + frame, states[frame]["picture"], {}) for start, states in films
                for frame in changes([state["picture"] for state in states]) if states[frame]["picture"]]
    if len({one.attributes["value"] for one in pictures}) > 1:
        yield "picture", pictures
    if len({one.attributes["value"] for one in shown}) > 1:
        yield "visible", shown


def key(frame, text, more):
    return Element("key", {"at": str(frame), "value": text} | more, None)


def changes(values):
    return [frame for frame, now in enumerate(values) if frame == 0 or now != values[frame - 1]]


def thinned(values, close, turns):
    """As few (frame, value) as keep straight lines between them close to all values."""
    if turns:  # the short way round
        for number in range(1, len(values)):
            before, (now,) = values[number - 1][0], values[number]
            values[number] = (now - 360 * round((now - before) / 360),)
    kept = {0}

    def divide(first, last):
        worst, where = close, None
        for frame in range(first + 1, last):
            part = (frame - first) / (last - first)
            off = max(abs(a + (b - a) * part - now) for a, b, now in zip(values[first], values[last], values[frame]))
            if off > worst:
                worst, where = off, frame
        if where:
            divide(first, where)
            divide(where, last)
        kept.add(last)

    divide(0, len(values) - 1)
    if len(kept) == 2 and all(abs(a - b) <= close for a, b in zip(values[0], values[-1])):
        kept = {0}
    return [(frame, values[frame]) for frame in sorted(kept)]


def value(rig, slot, kind, numbers):
    """A state in the layout's measure: points, y up, from the feet."""
    if kind == "position":
        point = 0.5 * rig["size"] if slot == "root" else POINT
        numbers = (numbers[0] - rig["ground"][0]) * point, (rig["ground"][1] - numbers[1]) * point
    if kind == "opacity":
        return str(round(numbers[0]))
    if kind == "scale" and slot == "root":
        numbers = [number * 0.5 * rig["size"] / POINT for number in numbers]
    return " ".join(f"{round(number, 3):g}" for number in numbers)


def character(home, rig, slots, animations, ranges):
    """What the game plays for each action, when it reacts, and which pictures change with the stars."""
    actions = {}
    for (action, animation), (name, start, _) in zip(animations.items(), ranges):
        actions[action] = {"anim": name}
        if animation.get("loop"):
            actions[action]["loop"] = True
        if animation.get("hit") and action != "die":
            actions[action]["frame_call_back"] = [start + frame for frame in animation["hit"]]
        if animation.get("sounds"):
            actions[action]["sounds"] = [f"sounds/{sound}.mp3" for sound in animation["sounds"]]
    skin = {name: {"node": f"root/root/{NAMES.get(slot, slot)}", "url": f"{home}/lv%d/{name}.png"}
            for slot, names in slots.items() for name in names if rig["parts"][name]["gear"]}
    return {"anim_file": f"{home}.csb", "skin": skin, "actions": actions}
