"""Pictures and sheets from SVG text."""
import io
import subprocess
from xml.sax.saxutils import quoteattr

GAP = 4  # pixels between the frames of a sheet, so that none bleeds into its neighbour when drawn small


def picture(svg, zoom):
    command = ["rsvg-convert", "--unlimited", "--zoom", f"{zoom}"]
    done = subprocess.run(command, input=svg.encode(), capture_output=True)
    if done.returncode:
        raise RuntimeError(done.stderr.decode().strip())
    return [done.stdout]


def sheet(path, frames):
    """The picture of a sheet and its list; frames are (name, svg, zoom)."""
    from PIL import Image
    names = {}  # of each drawing: many units share one
    for name, svg, zoom in frames:
        names.setdefault((svg, zoom), []).append(name)
    images = [(alike, Image.open(io.BytesIO(picture(*drawing)[0])).convert("RGBA"))
              for drawing, alike in names.items()]
    trimmed = [(alike, image, image.getchannel("A").getbbox() or (0, 0, 1, 1)) for alike, image in images]
    trimmed.sort(key=lambda frame: (frame[2][1] - frame[2][3], frame[0]))  # the highest first
    places, size = shelves([(right - left, bottom - top) for _, _, (left, top, right, bottom) in trimmed])
    whole = Image.new("RGBA", size)
    lines = []
    for (alike, image, box), (x, y) in zip(trimmed, places):
        whole.paste(image.crop(box), (x, y))
        lines += [f' <frame name={quoteattr(name)} area="{x} {y} {box[2] - box[0]} {box[3] - box[1]}"'
                  f' size="{image.width} {image.height}" offset="{box[0]} {box[1]}"/>\n' for name in alike]
    out = io.BytesIO()
    whole.save(out, "PNG")
    return [out.getvalue(), f"<sheet picture={quoteattr(path)}>\n{''.join(lines)}</sheet>\n".encode()]


def shelves(sizes):
    """Places for rectangles, sorted by height, in rows of the width that wastes least; and the whole's size."""
    best = None
    for width in (256, 512, 1024, 2048, 4096):
        if width < max(w for w, _ in sizes) + GAP:
            continue
        places, x, y, row = [], 0, 0, 0
        for w, h in sizes:
            if x + w > width:
                x, y, row = 0, y + row + GAP, 0
            places.append((x, y))
            x, row = x + w + GAP, max(row, h)
        height = y + row
        if best is None or max(width, height) < max(best[1]):
            best = places, (width, height)
    return best
