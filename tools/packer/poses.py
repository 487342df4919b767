"""The exact reading of a skeleton's animations: where each part of a rig stands at a frame."""
import math
from fnmatch import fnmatch

from . import drawing

REST = {"turn": [0], "move": [0, 0], "scale": [1, 1], "opacity": [1], "show": ["look"]}
EASE = {  # how a key is reached from the one before
    "linear": lambda t: t,
    "smooth": lambda t: t * t * (3 - 2 * t),
    "in": lambda t: t * t,
    "out": lambda t: t * (2 - t),
    "back": lambda t: 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
    "hold": lambda t: 0,
}


def skeleton(folder, name):
    """A skeleton's groups and animations, with what its base has and it has not."""
    data = drawing.load(folder / f"{name}.json")
    base = skeleton(folder, data["base"]) if "base" in data else {}
    return {key: {**base.get(key, {}), **data.get(key, {})} for key in ("groups", "animations")}


def at(kind, keys, frame, loop):
    """A track's value at a frame. It starts at rest; in a loop of so many frames the last key leads to the first."""
    if loop:
        keys = [[keys[-1][0] - loop, *keys[-1][1:]], *keys, [keys[0][0] + loop, *keys[0][1:]]]
    before, value = 0, REST[kind]
    for key in keys:
        goal = key[1:1 + len(value)]
        if frame < key[0]:
            ease = key[-1] if kind != "show" and isinstance(key[-1], str) else "smooth"
            part = 0 if kind == "show" else EASE[ease]((frame - before) / (key[0] - before))
            return [a + (b - a) * part for a, b in zip(value, goal)] if part else value
        before, value = key[0], goal
    return value


class Figure:
    """A rig in one look, and how its parts move."""

    def __init__(self, rig, look, groups):
        self.parts, self.ground, self.look, self.groups = rig["parts"], rig["ground"], look, groups

    def tracks(self, name, keys):
        """What moves a part: its own keys, else those of the part that it replaces, else those of its first group."""
        part, found = self.parts[name], {}
        other = part.get("instead")
        names = [name] + ([other] if other and other != part["parent"] else [])
        names += [group for group, members in self.groups.items()
                  if any(fnmatch(one, member) for one in names for member in members)]
        for source in names:
            found = {**keys.get(source, {}), **found}
        return found

    def poses(self, animation):
        """Frame by frame the whole figure's place, and the place and opacity of each part that is seen."""
        keys = animation["keys"]
        loop = animation["frames"] if animation.get("loop") else 0
        moving = {name: self.tracks(name, keys) for name in self.parts} | {"all": keys.get("all", {})}
        for frame in range(animation["frames"] + 1):
            values = {name: {kind: at(kind, track, frame, loop) for kind, track in tracks.items()}
                      for name, tracks in moving.items()}
            yield self.pose(values)

    def rest(self):
        return self.pose({})

    def pose(self, values):
        own = {name: self.joint(name, values.get(name, {})) for name in self.parts}
        seen = {}
        for name in self.seen(values):
            place, joint = own[name], self.parts[name]["parent"]
            while joint:
                place, joint = times(own[joint], place), self.parts[joint]["parent"]
            seen[name] = place, values.get(name, {}).get("opacity", [1])[0]
        whole = values.get("all", {})
        return moved(self.ground, whole), whole.get("opacity", [1])[0], seen

    def joint(self, name, value):
        """A part's own movement about its pivot, on top of how the look turns it."""
        turn = self.look.get("turn", {}).get(name, 0) + value.get("turn", [0])[0]
        return moved(self.parts[name]["pivot"], {**value, "turn": [turn]})

    def seen(self, values):
        """The parts that show: optional ones only when added, none that another stands in for."""
        added, hidden = set(self.look.get("add", [])), set()
        for name, value in values.items():
            state = value.get("show", ["look"])[0]
            if state == "off":
                hidden.add(name)
            elif state == "on":
                added.add(name)
            elif f"{name}_{state}" in self.parts:
                added.add(f"{name}_{state}")
        hidden |= {self.parts[name].get("instead") for name in added}
        return [name for name, part in self.parts.items()
                if name not in hidden and (name in added or not part.get("optional"))]


def moved(pivot, value):
    """The map that moves, turns and scales about a pivot; maps are (a, b, c, d, x, y), as in SVG's matrix."""
    (x, y), (dx, dy), (sx, sy) = pivot, value.get("move", (0, 0)), value.get("scale", (1, 1))
    turn = math.radians(value.get("turn", [0])[0])
    a, b, c, d = math.cos(turn) * sx, math.sin(turn) * sx, -math.sin(turn) * sy, math.cos(turn) * sy
    return a, b, c, d, x + dx - a * x - c * y, y + dy - b * x - d * y


def times(outer, inner):
    a, b, c, d, x, y = outer
    e, f, g, h, u, v = inner
    return a * e + c * f, b * e + d * f, a * g + c * h, b * g + d * h, a * u + c * v + x, b * u + d * v + y
