"""The game's fonts. They come from an npm package and are never committed."""
import shutil
import subprocess
import sys
import tempfile
from pathlib import Path

from .store import CACHE

PACKAGE = "@expo-google-fonts/nunito@0.4.2"
FONTS = {
    "fonts/content.ttf": "900Black/Nunito_900Black.ttf",
    "fonts/number_1.fnt": "900Black/Nunito_900Black.ttf",  # damage numbers
    "fonts/body.ttf": "800ExtraBold/Nunito_800ExtraBold.ttf",
}


def files():
    """Each font's file, installed first if need be."""
    folder = CACHE / "fonts"
    found = {name: folder / "node_modules/@expo-google-fonts/nunito" / file for name, file in FONTS.items()}
    if not all(file.exists() for file in found.values()):
        install(folder)
    return found


def install(folder):
    """One try, and none over the network for what npm has cached. Left to itself it tries for ten minutes."""
    folder.mkdir(parents=True, exist_ok=True)
    options = ["--prefer-offline", "--fetch-retries=0", "--no-audit", "--no-fund", "--no-update-notifier"]
    with tempfile.TemporaryDirectory(dir=folder) as made:  # what breaks off leaves no half font
        try:
            subprocess.run(["npm", "install", *options, "--prefix", made, PACKAGE], check=True, timeout=50,
                           stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
        except (OSError, subprocess.SubprocessError):
            sys.exit(f"npm can't fetch the game's font, {PACKAGE}: `npm ping` tells whether it reaches its registry.")
        shutil.rmtree(folder / "node_modules", ignore_errors=True)
        Path(made, "node_modules").rename(folder / "node_modules")
