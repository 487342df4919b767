"""A unit's layout and character file: its movements, frame by frame, become the tracks of one timeline."""
import json
import math
from fnmatch import fnmatch
from itertools import islice

from . import markup, poses, tables
from .markup import Element

RESOLUTION = 1  # pixels a canvas unit
POINT = RESOLUTION / 2  # points a canvas unit, as the pictures are drawn
RANGES = {"moving": "move", "attack": "atk"}  # actions whose movement the game plays by another name, too
# The game looks for these names to put its own pictures there; ours are drawn for each cat.
NAMES = {"hand_left": "paw_left", "hand_right": "paw_right", "ear_left": "left_ear", "ear_right": "right_ear"}
COVERS = {"marker_skill_1": "320 240"}  # markers whose size tells whom the skill strikes
CLOSE = {"position": 0.3, "rotation": 0.5, "scale": 0.006, "opacity": 6}  # how far keys may leave the drawn movement


def pack(home, rig, look, groups, animations, hurt, sheet):
    """`hurt` is what the eyes do when the unit is hit, whatever it does itself; they get a layout of their own then."""
    figure = poses.Figure(rig, look, groups)
    slots = places(rig["parts"])
    rest, ranges, tracks, start = figure.rest(), [], {}, 0
    for action, animation in animations.items():
        ranges.append((RANGES.get(action, action), start, start + animation["frames"]))
        for slot, states in film(figure, rig, slots, animation).items():
            tracks.setdefault(slot, []).append((start, states))
        start += animation["frames"] + 1
    eyes = [slot for slot in slots if hurt and any(fnmatch(slot, name) for name in groups["eyes"])]
    shots = {"weapon": "attack"} if rig["shoots"] else {}
    shots |= {"link_marker": "link_on"} if "link_on" in animations else {}
    rig = rig | {"markers": rig["markers"] | {marker: muzzle(rig, figure, animations[action])
                                              for marker, action in shots.items()}}
    layout = tree(rig, slots, rest, tracks)
    layout.attributes["sheets"] = sheet
    layout.children.append(timeline(ranges, body_tracks(rig, tracks, eyes)))
    done = [markup.write(layout).encode(),
            tables.scrambled(json.dumps(character(home, rig, slots, animations, ranges, eyes)))]
    if hurt:
        winces = film(figure, rig, slots, hurt)
        films = {slot: [*tracks[slot], (start, winces[slot])] for slot in eyes if slot in tracks}
        ranges = [*ranges, ("hurt", start, start + hurt["frames"])]
        looks = [(slot, *track) for slot, film in films.items() for track in picture_tracks(film)]
        done.append(markup.write(Element("layout", {}, None, [timeline(ranges, looks)])).encode())
    return done


def muzzle(rig, figure, attack):
    """Where a shot or a beam begins: at what the figure holds then, or held just before."""
    hit = attack["hit"][0]
    before, now = islice(figure.poses(attack), hit - 1, hit + 1)
    place, (x, y) = next((poses.times(whole, place), rig["parts"][name]["shot"]) for whole, _, seen in (now, before)
                         for name, (place, _) in seen.items() if "shot" in rig["parts"][name])
    a, b, c, d, dx, dy = place
    return a * x + c * y + dx, b * x + d * y + dy


def film(figure, rig, slots, animation):
    """The state of each node in every frame."""
    frames = list(figure.poses(animation))
    states = {"root": [seen_from(rig["ground"], place, opacity, "") for place, opacity, _ in frames]}
    for slot, names in slots.items():
        pivot = rig["parts"][slot]["pivot"]
        states[slot] = filled([next((seen_from(pivot, *seen[name], rig["parts"][name]["picture"])
                                     for name in names if name in seen), None) for _, _, seen in frames])
    return states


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
    markers = [Element("node", {"name": name, "at": value(rig, "root", "position", at)}
                       | ({"size": COVERS[name]} if name in COVERS else {}), None) for name, at in rig["markers"].items()]
    return Element("layout", {"size": "0 0"}, None, [root, *markers])


def timeline(ranges, tracks):
    found = [Element("range", {"name": name, "from": str(first), "to": str(last)}, None)
             for name, first, last in ranges]
    found += [Element("track", {"path": path, "property": kind}, None, keys) for path, kind, keys in tracks]
    return Element("timeline", {"frames": str(ranges[-1][2])}, None, found)


def body_tracks(rig, tracks, eyes):
    for slot, films in tracks.items():
        path = "root" if slot == "root" else f"root/root/{NAMES.get(slot, slot)}"
        found = [*slot_tracks(rig, slot, films), *([] if slot == "root" or slot in eyes else picture_tracks(films))]
        yield from ((path, *track) for track in found)


def slot_tracks(rig, slot, films):
    shown = [key(start + frame, str(bool(states[frame] and states[frame]["picture"])).lower(), {})
             for start, states in films for frame in changes([bool(state and state["picture"]) for state in states])]
    films = [(start, states) for start, states in films if states[0]]  # it may never be seen in some
    for kind, close in CLOSE.items():
        keys = []
        for start, states in films:
            values = thinned([state[kind] for state in states], close, kind == "rotation")
            for number, (frame, now) in enumerate(values):
                jump = {"ease": "hold"} if number == 0 and keys else {}
                keys.append(key(start + frame, value(rig, slot, kind, now), jump))
        if len({one.attributes["value"] for one in keys}) > 1:
            yield kind, keys
    if slot != "root" and len({one.attributes["value"] for one in shown}) > 1:
        yield "visible", shown


def picture_tracks(films):
    pictures = [key(start + frame, states[frame]["picture"], {}) for start, states in films if states[0]
                for frame in changes([state["picture"] for state in states]) if states[frame]["picture"]]
    if len({one.attributes["value"] for one in pictures}) > 1:
        yield "picture", pictures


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


def character(home, rig, slots, animations, ranges, eyes):
    """What the game plays for each action, when it reacts, and which pictures change with the stars."""
    actions = {}
    for (action, animation), (name, start, _) in zip(animations.items(), ranges):
        actions[action] = {"anim": name}
        if animation.get("loop"):
            actions[action]["loop"] = True
        if animation.get("hit") and action not in ("die", "range_die", "start_game"):  # these sound as they begin
            actions[action]["frame_call_back"] = [start + frame for frame in animation["hit"]]
        if animation.get("sounds"):
            actions[action]["sounds"] = [f"sounds/{sound}.mp3" for sound in animation["sounds"]]
    def pictures(changing, folder):
        return {name: {"node": f"root/root/{NAMES.get(slot, slot)}", "url": f"{home}/{folder}/{name}.png"}
                for slot, names in slots.items() for name in names if rig["parts"][name][changing]}

    found = {"anim_file": f"{home}.csb", "skin": pictures("gear", "lv%d"), "actions": actions}
    if wounds := pictures("wounds", "wounds_%d"):
        found["skin_health"] = wounds
    return found | ({"eyes": {"node": "root/root", "file": f"{home}_eyes.csb"}} if eyes else {})
