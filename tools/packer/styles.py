"""What all layouts share: styles, templates and motions, from assets/styles/*.xml."""
import math
import re

from .markup import Element, read
from .problems import Place, report
from .sources import files_in

HOLE = re.compile(r"\{([^{}]*)\}")
FUNCTIONS = {"min": min, "max": max, "round": round, "abs": abs, "int": int, "len": len,
             "sin": lambda degrees: math.sin(math.radians(degrees)),
             "cos": lambda degrees: math.cos(math.radians(degrees))}


class Kit:
    """Finds the shared pieces by name, and writes them out in a layout."""

    def __init__(self, folder, functions):
        self.functions = functions  # and values that the holes may use beside FUNCTIONS
        self.pieces = {"style": {}, "template": {}, "motion": {}}
        for path in files_in(folder):
            root = read(path)
            for piece in root.children if root else []:
                self.add(piece)

    def add(self, piece):
        known = self.pieces.get(piece.kind)
        name = piece.attributes.get("name")
        if known is None or not name:
            return report(piece.place, f"<{piece.kind}> is no style, template or motion with a name")
        if name in known:
            return report(piece.place, f'{piece.kind} "{name}" stands in {known[name].place}, too')
        known[name] = piece

    def find(self, kind, name, place):
        piece = self.pieces[kind].get(name)
        if not piece:
            report(place, f'there is no {kind} "{name}"')
        return piece

    def expand(self, element, values, slots):
        """The plain elements that a source element stands for. `values` fill its holes, `slots` its <slot/>s."""
        if element.kind == "slot":
            return slots.get(element.attributes.get("name", ""), [])
        if element.kind == "each":
            return self.repeat(element, values, slots)
        attributes = {key: self.fill(text, values, element.place) for key, text in element.attributes.items()}
        if not truth(attributes.pop("if", "true")):
            return []
        attributes = self.styled(attributes, element.place)
        inside = [plain for child in element.children for plain in self.expand(child, values, slots)]
        if not element.kind[0].isupper():
            attributes = {key: text for key, text in attributes.items() if text}
            return [Element(element.kind, attributes, element.place, inside)]
        return self.build(element, attributes, inside)

    def build(self, element, attributes, inside):
        """A template with its parameters; what it does not know goes to its first element."""
        template = self.find("template", element.kind, element.place)
        if not template:
            return []
        values = {key: text for key, text in template.attributes.items() if key != "name"}
        values |= {key: attributes.pop(key) for key in list(attributes) if key in values}
        slots = {}
        for plain in inside:
            slots.setdefault(plain.attributes.pop("slot", ""), []).append(plain)
        made = []
        for child in template.children:
            if child.kind == "let":
                values |= {name: self.fill(text, values, child.place) for name, text in child.attributes.items()}
            else:
                made += self.expand(child, values, slots)
        for plain in made:
            used_at(plain, element.place, template.place.path)
        if made:
            made[0].attributes |= attributes
        return made

    def repeat(self, element, values, slots):
        """<each i="1 2 3">: its children once for each word; "1..7" counts."""
        if len(element.attributes) != 1:
            report(element.place, '<each> has one attribute, such as i="1..5"')
            return []
        (name, words), = element.attributes.items()
        words = self.fill(words, values, element.place)
        count = re.fullmatch(r"(-?\d+)\.\.(-?\d+)", words)
        words = range(int(count[1]), int(count[2]) + 1) if count else words.split()
        return [plain for word in words for child in element.children
                for plain in self.expand(child, values | {name: str(word)}, slots)]

    def styled(self, attributes, place):
        """What stands on the element itself wins over its styles, and a later style over an earlier one."""
        found = {}
        for name in attributes.pop("style", "").split():
            style = self.find("style", name, place)
            if style:
                brings = {key: text for key, text in style.attributes.items() if key != "name"}
                found |= self.styled(brings, style.place)
        return found | attributes

    def fill(self, text, values, place):
        """The text with its {holes} worked out."""
        def result(hole):
            known = {name: number(value) for name, value in values.items()} | self.functions
            try:
                return written(eval(hole[1], {"__builtins__": FUNCTIONS}, known))
            except Exception as error:
                report(place, f"{hole[0]}: {error}")
                return "0"
        return HOLE.sub(result, text) if "{" in text else text


def used_at(plain, place, styles):
    """What a template brought stands where it is used; what its user put into it stays where it stood."""
    if plain.place.path == styles:
        plain.place = Place(*place[:2], plain.place)
    for child in plain.children:
        used_at(child, place, styles)


class Number(float):
    """Counts as a number, and is written as its author wrote it: "15.000" stays so."""

    def __new__(cls, text):
        made = super().__new__(cls, text)
        made.text = text
        return made

    def __str__(self):
        return self.text


def number(text):
    try:
        return Number(text)
    except ValueError:
        return text


def written(value):
    return f"{value:.6g}" if type(value) is float else str(value)


def truth(text):
    return text not in ("", "False", "false")
