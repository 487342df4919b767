"""The movement of a layout: its tracks and motions become one timeline."""
from .markup import Element
from .problems import report

EASES = {"linear", "hold", "smooth"} | {
    name + way for way in ("In", "Out", "InOut")
    for name in ("sine", "quad", "cubic", "quart", "quint", "back", "bounce")}
NUMBERS = {"position": 2, "shift": 2, "scale": 2, "rotation": 1, "opacity": 1}
WORDS = {"visible", "picture", "color"}


class Movement:
    """Collects what moves in one layout. Numbers count from how the node stands at rest."""

    def __init__(self, kit):
        self.kit = kit
        self.ranges = {}
        self.events = []
        self.tracks = {}  # (path, property): node, keys by frame

    def take(self, node, path):
        """Takes a node's motions, tracks and ranges out of it."""
        for word in node.attributes.pop("motion", "").split():
            name, _, delay = word.partition("@")
            motion = self.kit.find("motion", name, node.place)
            if delay and not delay.isdecimal():
                report(node.place, f'"{word}": after the @ stands by how many frames it is late')
                continue
            for piece in motion.children if motion else []:
                self.add(piece, node, path, int(delay or 0))
        for piece in [child for child in node.children if child.kind in ("track", "range", "event")]:
            node.children.remove(piece)
            self.add(piece, node, path, 0)

    def add(self, piece, node, path, delay):
        if piece.kind == "range":
            self.add_range(piece)
        elif piece.kind == "event":
            self.events.append(piece)
        elif piece.kind == "track":
            self.add_track(piece, node, path, delay)
        else:
            report(piece.place, f"a motion has tracks and ranges, no <{piece.kind}>")

    def add_range(self, piece):
        try:
            name, first, last = piece.attributes["name"], int(piece.attributes["from"]), int(piece.attributes["to"])
        except (KeyError, ValueError):
            return report(piece.place, "a range has name, from and to")
        known = self.ranges.get(name, (first, last))
        self.ranges[name] = (min(first, known[0]), max(last, known[1]))

    def add_track(self, piece, node, path, delay):
        kind = piece.attributes.get("property")
        if kind not in NUMBERS and kind not in WORDS:
            return report(piece.place, f'a track moves no "{kind}"')
        if kind == "position" and "hang" in node.attributes:
            return report(piece.place, "a node that hangs on the screen is moved by shift, not by position")
        keys = self.tracks.setdefault((path, kind), (node, {}))[1]
        times, period = (int(word) for word in piece.attributes.get("repeat", "1 0").split())
        for text in piece.attributes.get("keys", "").split("|"):
            try:
                frame, *value = text.split()
                ease = value.pop() if len(value) > 1 and value[-1] in EASES else ""
                for time in range(times):
                    keys[int(frame) + delay + time * period] = at_rest(node, kind, value), ease
            except ValueError:
                report(piece.place, f'"{text.strip()}" is no key of {kind}: frame, value, ease')

    def timeline(self):
        """The <timeline>, or nothing when nothing moves."""
        tracks = []
        self.tracks = {track: moved for track, moved in self.tracks.items() if moved[1]}  # others were reported
        for (path, kind), (node, keys) in self.tracks.items():
            self.rest_elsewhere(keys, rest(node, kind))
            tracks.append(Element("track", {"path": path, "property": kind}, node.place, [
                Element("key", {"at": str(frame), "value": value} | ({"ease": ease} if ease else {}), node.place)
                for frame, (value, ease) in sorted(keys.items())]))
        if not tracks and not self.ranges:
            return []
        ranges = [Element("range", {"name": name, "from": str(first), "to": str(last)}, None)
                  for name, (first, last) in sorted(self.ranges.items(), key=lambda item: item[1])]
        frames = max([last for _, last in self.ranges.values()] + [max(keys) for _, keys in self.tracks.values()])
        return [Element("timeline", {"frames": str(frames)}, None, ranges + self.events + tracks)]

    def rest_elsewhere(self, keys, value):
        """In a range that a track does not speak of, its node is at rest."""
        for first, last in self.ranges.values():
            if not any(first <= frame <= last for frame in keys):
                keys[first] = value, "hold"
                keys[last] = value, ""


def rest(node, kind):
    """What a node has when nothing moves it."""
    has = node.attributes
    return {
        "position": has.get("at", "0 0"),
        "shift": "0 0",
        "scale": " ".join((has.get("scale", "1").split() * 2)[:2]),
        "rotation": has.get("turn", "0"),
        "opacity": has.get("opacity", "255"),
        "color": has.get("color", "#FFFFFF"),
        "visible": "false" if has.get("hidden") == "true" else "true",
        "picture": has.get("picture", ""),
    }[kind]


def at_rest(node, kind, words):
    """A key's value: places and turns are added to the node's own, scale and opacity are parts of it."""
    if kind in WORDS:
        value, = words
        return value
    values = [float(word) for word in words]
    if kind == "scale" and len(values) == 1:
        values *= 2
    if len(values) != NUMBERS[kind]:
        raise ValueError
    own = [float(word) for word in rest(node, kind).split()]
    joined = {
        "position": lambda a, b: a + b,
        "shift": lambda a, b: a + b,
        "rotation": lambda a, b: a + b,
        "scale": lambda a, b: a * b,
        "opacity": lambda a, b: round(a * b / 255),
    }[kind]
    return " ".join(f"{joined(a, b):.6g}" for a, b in zip(own, values))
