"""The lists in assets/pictures: which drawing becomes which picture of the game."""
import re
from dataclasses import dataclass

from . import drawing, series
from .problems import report, report_second


ALWAYS = "pictures.plist"  # the sheet that the game knows from the start
LARGE = 256  # pixels; such pictures stand alone rather than there, trimmed


@dataclass
class Picture:
    name: str  # as the game asks for it
    sheet: str  # the sheet that holds it, or ""
    svg: str
    zoom: float  # pixels a canvas unit
    slice: str  # "left top right bottom" in points, or ""
    page: str = ""  # a sheet has a picture for each, since few of them are shown at a time

    def is_large(self):
        sides = re.search(r'viewBox="\S+ \S+ (\S+) (\S+)"', self.svg).groups()
        return max(map(float, sides)) * self.zoom > LARGE


class Lists:
    def __init__(self, art):
        self.art = art
        self.pictures = {}

    def read_all(self, paths):
        """The pictures of all lists, by name."""
        for path in paths:
            self.read(path)
        return self.pictures

    def read(self, path):
        sheet = ""
        for place, name, source in series.read(path):
            if name.startswith("["):
                sheet = name.strip("[]")
                continue
            try:
                for name, source in series.spread(*self.each_file(name, source)):
                    report_second(place, name, self.pictures)
                    self.pictures[name] = self.draw(name, sheet, *source.split())
            except ValueError as error:
                report(place, str(error))

    def each_file(self, name, source):
        """A "*" stands for every drawing of the folder: both sides list them in braces."""
        if "*" not in source:
            return name, source
        folder = source.partition("*")[0]
        stems = (path.stem for path in (self.art / folder).glob("[!.]*.svg"))
        names = ",".join(sorted(stem for stem in stems if " " not in stem))  # "arrow copy" is none yet
        return name.replace("*", f"{{{names}}}"), source.replace("*", f"{{{names}}}")

    def draw(self, name, sheet, source, *options):
        options = dict(option.partition(":")[::2] for option in options)
        path = self.art / source
        if not path.is_dir():
            path = path.with_name(path.name + ".svg")
        if not path.exists():
            raise ValueError(f'there is no drawing "{source}"')
        page = options.get("level", "")
        dye = self.dye(path, options)
        if path.is_dir():
            inside = drawing.rig(path, self.look(path, options), dye)
        else:
            inside = drawing.dyed(drawing.bare(path, 0), dye)
        slice = "" if path.is_dir() else drawing.slice(path)
        if options.pop("flip", None) is not None:  # upside down
            inside = f'<g transform="translate(0 {drawing.canvas(path)[1]:g}) scale(1 -1)">{inside}</g>'
            sides = slice.split()
            slice = " ".join(sides[:1] + sides[3:] + sides[2:3] + sides[1:2])
        box = self.cut(path, options)
        width = float(options.pop("size", box[2] / 2))
        if options:
            raise ValueError(f'unknown: {" ".join(options)}')
        zoom = width * 2 / box[2]
        picture = Picture(name, sheet, drawing.whole(inside, box), zoom,
                          " ".join(f"{float(side) / 2 * zoom:g}" for side in slice.split()), page)
        if sheet == ALWAYS and picture.is_large():
            picture.sheet = ""
        return picture

    def dye(self, path, options):
        """The colours that the options change, together."""
        found = {}
        files = path.parent / "dyes.json", self.art / "ui/dyes.json"
        for name in options.pop("dye", "").split(","):
            if name:
                found |= named(name, *(drawing.load(file) for file in files if file.exists()))
        if "level" in options:
            folder = path if path.is_dir() else path.parent
            found |= named(options.pop("level"), drawing.load(folder / "levels.json"))["dye"]
        return found

    def look(self, path, options):
        return named(options.get("look", "plain"), drawing.load(path / "rig.json")["looks"])

    def cut(self, path, options):
        """The part of the canvas to show: x, y, width, height."""
        look, cut = options.pop("look", ""), options.pop("cut", "")
        if cut == "portrait":
            return named(look, drawing.load(path / "portraits.json"))
        box = [float(side) for side in cut.split(",")] if cut else [0, 0, *drawing.canvas(path)]
        if len(box) != 4:
            raise ValueError("cut is x,y,width,height")
        return box


def named(name, *books):
    """What a name stands for; in lists, "_" may stand for a blank."""
    for book in books:
        for key in (name, name.replace("_", " ")):
            if key in book:
                return book[key]
    raise ValueError(f'there is no "{name}" among: {" ".join(books[0]) if books else ""}')
