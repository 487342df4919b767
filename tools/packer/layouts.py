"""Layout sources to the layouts that the game loads (engine/layout/FORMAT.md)."""
import re

from . import markup
from .markup import Element
from .measure import Measure
from .motion import Movement
from .problems import report
from .sources import files_in
from .styles import Kit

LIST = re.compile(r"-?[\d.]+(e-?\d+)?( -?[\d.]+(e-?\d+)?)*")
COLOR = re.compile(r"#[0-9A-Fa-f]{6}([0-9A-Fa-f]{2})?")

# Where a node may hang, and how much of the screen lies before that place.
SIDES = {"left": ("X", 0), "center": ("X", 0.5), "right": ("X", 1),
         "bottom": ("Y", 0), "middle": ("Y", 0.5), "top": ("Y", 1)}
SCREEN = {"X": 800, "Y": 480, "Width": 800, "Height": 480}

# What each element may say, and of which kind the values are: so many numbers, or a test in CHECKS.
COMMON = {"name": "text", "at": 2, "size": 2, "anchor": 2, "scale": (1, 2), "turn": 1, "hidden": "flag", "opacity": 1,
          "color": "color", "grey": "flag", "tag": 1, "z": 1,
          "percentX": (1, 2), "percentY": (1, 2), "percentWidth": (1, 2), "percentHeight": (1, 2)}
WIDGET = COMMON | {"touch": "flag", "swallow": "flag", "series": "flag", "costs": "flag", "zoneMore": 4, "enabled": "flag", "bright": "flag"}
IMAGE = WIDGET | {"picture": "picture", "slice": 4}
PANEL = IMAGE | {"background": "color", "clip": "flag"}
SCROLL = PANEL | {"direction": ("vertical", "horizontal", "both", "none"), "inner": 2, "bounce": "flag"}
TEXT = WIDGET | {"text": "text", "key": "key", "marked": "flag", "font": "file", "fontSize": 1, "textColor": "color",
                 "outline": "color width", "shadow": "color x y", "align": "text", "lineWidth": 1, "lineHeight": 1,
                 "overflow": ("clamp", "shrink", "resize")}
KINDS = {
    "node": COMMON,
    "sprite": COMMON | {"picture": "picture", "blend": ("additive",)},
    "image": IMAGE,
    "button": IMAGE | {"pressed": "picture", "dull": "picture", "sink": 1},
    "text": TEXT,
    "field": TEXT | {"placeholder": "text", "placeholderColor": "color", "maxLength": 1},
    "bar": IMAGE | {"percent": 1, "fromRight": "flag", "cut": "flag"},
    "radial": COMMON | {"picture": "picture", "percent": 1, "reverse": "flag"},
    "check": IMAGE | {"on": "picture", "selected": "flag"},
    "panel": PANEL,
    "scroll": SCROLL,
    "list": SCROLL | {"spacing": 1, "gravity": ("start", "center", "end")},
    "pages": SCROLL,
    "clip": COMMON | {"inverted": "flag"},
    "particles": COMMON | {"file": "file", "space": ("world", "relative", "node")},
    "color": COMMON,
    "include": COMMON | {"file": "layout"},
}


class Packer:
    """Packs layouts one by one; `known` tells which pictures, files and texts there are."""

    def __init__(self, folder, styles, known):
        self.folder, self.known = folder, known
        self.measure = Measure(known.texts)
        self.kit = Kit(styles, self.measure.functions())
        self.layouts = {path.relative_to(folder).with_suffix(".csb").as_posix(): path
                        for path in files_in(folder)}
        self.checks = {
            "text": lambda text: True,
            "flag": lambda text: text in ("true", "false"),
            "color": COLOR.fullmatch,
            "color width": lambda text: re.fullmatch(rf"{COLOR.pattern} [\d.]+", text),
            "color x y": lambda text: re.fullmatch(rf"{COLOR.pattern} -?[\d.]+ -?[\d.]+", text),
            "picture": self.has_picture,
            "file": lambda text: text in known.files,
            "layout": lambda text: text in self.layouts,
            "key": lambda text: text in known.texts,
        }

    def pack_all(self):
        return {name: self.pack(path).encode() for name, path in self.layouts.items()}

    def check_examples(self, readme):
        """Who begins here copies them."""
        text = readme.read_text()
        for example in re.finditer(r"(?s)```xml(.+?)```", text):
            self.pack(readme, "\n" * text.count("\n", 0, example.start(1)) + example[1])

    def pack(self, path, content=None):
        """The packed text of a source; mistakes are reported."""
        root = markup.read(path, content)
        if not root:
            return ""
        movement = Movement(self.kit)
        layout = Element("layout", {"size": root.attributes.get("size", "800 480")}, root.place)
        layout.children = [plain for child in root.children for plain in self.kit.expand(child, {}, {})]
        self.sheets = set()
        movement.take(layout, "")
        self.finish(layout, "", movement)
        layout.children += movement.timeline()
        if self.sheets:
            layout.attributes["sheets"] = " ".join(sorted(self.sheets))
        return markup.write(layout)

    def finish(self, parent, path, movement):
        """Names, movement and checks of all below a node."""
        names = set()
        for number, node in enumerate(parent.children):
            name = node.attributes.get("name")
            if name and name in names:
                report(node.place, f'a second "{name}" in "{path or "the layout"}"')
            names.add(name)
            below = f"{path}/{name or f'_{number}'}".strip("/")
            before = len(movement.tracks)
            movement.take(node, below)
            self.check(node)
            self.finish(node, below, movement)
            if not name and len(movement.tracks) > before:
                node.attributes = {"name": f"_{number}"} | node.attributes

    def check(self, node):
        kind = KINDS.get(node.kind)
        if not kind:
            return report(node.place, f"<{node.kind}> is neither an element nor a template")
        self.complete(node)
        known = [key for key in kind if key in node.attributes]  # in the order of FORMAT.md
        node.attributes = {key: node.attributes[key] for key in dict.fromkeys([*known, *node.attributes])}
        for key, text in node.attributes.items():
            wanted = kind.get(key)
            if wanted is None:
                report(node.place, f'<{node.kind}> has no attribute "{key}"')
            elif not self.fits(text, wanted):
                report(node.place, f'{key}="{text}" is {WRONG.get(wanted, "not what it takes")}')

    def fits(self, text, wanted):
        if isinstance(wanted, str):
            return self.checks[wanted](text)
        if isinstance(wanted, tuple) and isinstance(wanted[0], str):
            return text in wanted
        return LIST.fullmatch(text) and len(text.split()) in (wanted if isinstance(wanted, tuple) else (wanted,))

    def has_picture(self, name):
        """Also remembers the sheet that the layout needs for it."""
        picture = self.known.pictures.get(name)
        if picture and picture.sheet:
            self.sheets.add(picture.sheet)
        return picture

    def complete(self, node):
        """Adds what follows from the sources: the slice of a stretched picture, the wording of a key."""
        has = node.attributes
        self.hang(node)
        if "slice" in KINDS[node.kind] and "slice" not in has and "size" in has:
            picture = self.known.pictures.get(has.get("picture"))
            if picture and picture.slice:
                has["slice"] = picture.slice
        words = "placeholder" if node.kind == "field" else "text"
        if has.get("key") and words not in has and words in KINDS[node.kind]:
            has[words] = self.measure.say(has["key"])

    def hang(self, node):
        """On wide and tall screens a node keeps its distance from where it hangs, and stretches its size."""
        has = node.attributes
        place = dict(zip("XY", has.get("at", "0 0").split()))
        place |= dict(zip(("Width", "Height"), has.get("size", "0 0").split()))
        parts = [SIDES.get(word) for word in has.pop("hang", "").split()]
        parts += [(word.capitalize(), 1) for word in has.pop("stretch", "").split()]
        for part in parts:
            if not part or part[0] not in SCREEN:
                return report(node.place, f'it hangs {" ".join(SIDES)}, and stretches width or height')
            side, fraction = part
            try:
                more = float(place[side]) - fraction * SCREEN[side]
            except (KeyError, ValueError):
                return report(node.place, "what hangs needs a place, and what stretches a size: two numbers")
            if fraction:
                has[f"percent{side}"] = f"{fraction:g} {more:g}" if more else f"{fraction:g}"


WRONG = {"picture": "no picture of assets/pictures", "layout": "no layout of assets/layouts", "file": "no packed file",
         "key": "no text of textUI.xml or text.xml"}
