"""Everything that the packed folder holds, worked out from assets/."""
from dataclasses import dataclass, field

from . import drawing, figures, fonts, raster, sounds, tables, texts
from .layouts import Packer
from .pictures import Lists
from .store import Recipe

PLAIN = ("particle", "shaders", "tiled")  # folders that are taken as they are


@dataclass
class Known:
    """What layouts may name."""
    pictures: dict
    slices: dict
    files: set
    texts: dict = field(default_factory=dict)


def plan(assets, check=False):
    """Files with their content, and recipes for those that take long to make."""
    files, recipes = {}, []
    for folder in PLAIN:
        for path in sorted((assets / folder).rglob("*.*")):
            files[path.relative_to(assets).as_posix()] = path.read_bytes()
    for path in sorted((assets / "tables").rglob("*.*")):
        name, content = tables.pack(assets / "tables", path)
        files[name] = content
    keys = {}
    for path in sorted((assets / "texts").glob("*.xml")):
        keys[path.stem] = texts.check(path)
        files[f"text/{path.name}"] = path.read_bytes()

    lists = Lists(assets / "art")
    for path in sorted((assets / "pictures").rglob("*.txt")):
        lists.read(path)
    recipes += sounds.recipes(assets / "sounds")  # first, since music takes longest
    art = assets / "art"
    for name, row in drawing.load(art / "animations/units.json").items():
        unit = figures.Unit(art, name, row)
        pictures = list(unit.pictures())
        lists.pictures |= {picture.name: picture for picture in pictures}
        recipes.append(unit.recipe(pictures[0].sheet))
    recipes += drawn(lists.pictures.values())

    known = Known(lists.pictures, {name: picture.slice for name, picture in lists.pictures.items()},
                  {*files, *fonts.FONTS}, keys.get("text", {}) | keys.get("textUI", {}))
    packer = Packer(assets / "layouts", assets / "styles", known)
    for name, path in packer.layouts.items():
        files[name] = packer.pack(path).encode()
    if not check:
        files |= {name: path.read_bytes() for name, path in fonts.files().items()}
    return files, recipes


def drawn(pictures):
    """Recipes for single pictures and for sheets."""
    sheets = {}
    for picture in pictures:
        if picture.sheet:
            sheets.setdefault(picture.sheet, []).append((picture.name, picture.svg, picture.zoom))
        else:
            yield Recipe([picture.name], raster.picture, (picture.svg, picture.zoom))
    for sheet, frames in sheets.items():
        image = sheet.removesuffix(".plist") + ".png"
        yield Recipe([image, sheet], raster.sheet, (image, frames))
