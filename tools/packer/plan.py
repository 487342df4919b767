"""Everything that the packed folder holds, worked out from assets/."""
from dataclasses import dataclass

from . import campaign, fonts, markup, measure, names, problems, raster, sounds, tables, texts, units
from .layouts import Packer
from .pictures import ALWAYS, Lists
from .sources import check_encoding, files_in
from .store import Recipe

PLAIN = ("licences", "particle", "shaders", "tiled")  # folders that are taken as they are


@dataclass
class Known:
    """What layouts may name."""
    pictures: dict
    files: set
    texts: dict


def plan(assets, check=False):
    """Files with their content, and recipes for those that take long to make."""
    check_encoding(assets)
    words = {path.stem: texts.check(path) for path in files_in(assets / "texts")}
    pictures = Lists(assets / "art").read_all(files_in(assets / "pictures"))
    figures = units.read(assets / "art")
    for unit in figures:
        pictures |= unit.pictures
    recipes = [*sounds.recipes(assets / "sounds"),  # first, since music takes longest
               *(unit.recipe() for unit in figures), *drawn(pictures.values())]

    files = {path.relative_to(assets).as_posix(): path.read_bytes()
             for folder in PLAIN for path in files_in(assets / folder)}
    for name in files:
        if name.endswith((".plist", ".tmx")):
            markup.read(assets / name)  # it tells what is broken
    files |= {f"text/{path.name}": path.read_bytes() for path in files_in(assets / "texts")}
    files |= dict(tables.pack(assets / "tables", path) for path in files_in(assets / "tables"))
    files |= campaign.pack(assets / "campaign", tables.units(assets / "tables/jsons", "orcs"))
    known = Known(pictures, {*files, *fonts.FONTS}, words.get("text", {}) | words.get("textUI", {}))
    packer = Packer(assets / "layouts", assets / "styles", known)
    layouts = packer.pack_all()
    files |= layouts
    packer.check_examples(assets / "README.md")
    if not check:
        files |= {name: path.read_bytes() for name, path in fonts.files().items()}
    elif not problems.found:  # a broken table can't be searched
        paths = {*files, *pictures, *(path for recipe in recipes for path in recipe.paths)}
        names.check(assets / "tables", paths, layouts, words)
        measure.check_letters(assets / "texts", words)
    return files, recipes


def drawn(pictures):
    """Recipes for single pictures and for sheets."""
    sheets = {}
    for picture in pictures:
        if picture.sheet:
            sheets.setdefault((picture.sheet, picture.page), []).append((picture.name, picture.svg, picture.zoom))
        elif picture.is_large():
            yield Recipe([picture.name, ALWAYS], raster.trimmed, (picture.name, picture.svg, picture.zoom))
        else:
            yield Recipe([picture.name], raster.picture, (picture.svg, picture.zoom))
    for (sheet, page), frames in sheets.items():
        image = sheet.removesuffix(".plist") + (f"_{page}" if page else "") + ".png"
        yield Recipe([image, sheet], raster.sheet, (image, frames))
