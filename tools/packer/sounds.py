"""Sounds and music, rendered from the recipes in assets/sounds."""
import hashlib
import importlib
import re
import sys
import tempfile
from pathlib import Path

from . import series
from .problems import ROOT, report
from .sources import files_in
from .store import Recipe

TUNES = {"music": -18, "jingles": -15}  # folder of ABC files: average loudness in LUFS


def recipes(folder):
    """A recipe for each line of sounds.txt."""
    known = sources(folder)
    for place, name, source in series.read(folder / "sounds.txt"):
        for name, source in series.spread(name, source):
            take = re.fullmatch(r"(.+)_(\d)", source)
            if source in known:
                yield Recipe([name], render, (*known[source], source, None))
            elif take and take[1] in known:
                yield Recipe([name], render, (*known[take[1]], take[1], int(take[2]) - 1))
            else:
                report(place, f'there is no sound "{source}"')


def sources(folder):
    """Of each sound its group, and a digest of all that shapes it."""
    kit = b"".join(path.read_bytes() for path in files_in(folder / "kit"))
    digest = lambda path: hashlib.sha256(kit + path.read_bytes()).hexdigest()
    found = {path.stem: (group, digest(path)) for group in TUNES for path in files_in(folder / group)}
    for path in files_in(folder / "effects"):
        found |= {name: (path.stem, digest(path)) for name in re.findall(r"^def ([a-z]\w*)", path.read_text(), re.M)}
    return found


def render(group, digest, name, take):
    folder = str(ROOT / "assets/sounds")  # as an argument it would make each checkout render anew
    sys.path.insert(0, folder)
    from kit import finish, score, synth
    if group in TUNES:
        samples = finish.finish_tune(*score.play(Path(folder, group, f"{name}.abc")), target=TUNES[group])
    else:
        module = importlib.import_module(f"effects.{group}")
        recipe = getattr(module, name)
        synth.seed(name if take is None else f"{name}_{take + 1}")
        sound = recipe() if take is None else recipe(take)
        samples = finish.finish_effect(sound, target=module.LOUDNESS - getattr(recipe, "softer", 0))
    with tempfile.TemporaryDirectory() as made:
        finish.write(Path(made, "sound.mp3"), samples, quality=4 if group == "music" else 0)
        return [Path(made, "sound.mp3").read_bytes()]
