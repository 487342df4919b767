"""Which files are sources. What else lies in a folder comes from systems and editors: Thumbs.db, gems.csv~,
shop.json.orig."""
import sys

from .problems import Place

ENDINGS = ".abc .cpp .csv .frag .fsh .h .json .plist .py .svg .tmx .txt .vert .xml".split()


def files_in(folder):
    return sorted(path for path in folder.rglob("[!.]*") if path.suffix in ENDINGS)


def check_encoding(folder):
    """Some programs save in their country's own letters."""
    for path in files_in(folder):
        content = path.read_bytes()
        try:
            content.decode()
        except UnicodeDecodeError as error:
            line = content.count(b"\n", 0, error.start) + 1
            sys.exit(f"{Place(path, line)}: this isn't saved as UTF-8")
