"""The game's fonts. They come from an npm package and are never committed."""
import subprocess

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
        folder.mkdir(parents=True, exist_ok=True)
        quiet = ["--silent", "--no-audit", "--no-fund"]
        subprocess.run(["npm", "install", *quiet, "--prefix", folder, PACKAGE], check=True)
    return found
