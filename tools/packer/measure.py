"""How wide texts become, so that buttons and ribbons can grow with them."""
from functools import cache

from . import fonts, kinds
from .problems import Place, report
from .texts import LANGUAGES


@cache
def font():
    from PIL import ImageFont
    return ImageFont.truetype(str(fonts.files()["fonts/content.ttf"]), 100)


@cache
def width(text, size):
    return font().getlength(text) * size / 100


def check_letters(folder, words):
    """Another alphabet needs another font. `words` has the texts of each file of the folder."""
    none = bytes(font().getmask("\uffff"))
    for name, texts in words.items():
        letters = sorted({letter for text in texts.values() for wording in text.values() for letter in wording})
        missing = "".join(letter for letter in letters
                          if letter.isprintable() and bytes(font().getmask(letter)) == none)
        if missing:
            report(Place(folder / f"{name}.xml"), f'the font has no "{missing}"')


class Measure:
    """The functions that templates may call in their holes."""

    def __init__(self, texts):
        self.texts = texts

    def say(self, key):
        """The English wording of a key; of an unknown one the key itself, whose element is then found wrong."""
        return self.texts.get(key, {}).get("eng", key)

    def wide(self, text, key, size):
        """The width of a text, or of a key's longest translation."""
        wordings = [self.texts[key].get(language, "") for language in LANGUAGES] if key in self.texts else [text]
        return max(width(str(wording), size) for wording in wordings)

    def functions(self):
        return {"say": self.say, "wide": self.wide, "languages": list(LANGUAGES.values()),
                "currencies": " ".join(kinds.rows("currency"))}
