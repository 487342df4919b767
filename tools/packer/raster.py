"""Pictures and sheets from SVG text."""
import io
import subprocess
from functools import cache
from xml.sax.saxutils import quoteattr

GAP = 4  # pixels between the frames of a sheet, so that none bleeds into its neighbour when drawn small


def picture(svg, zoom):
    return [webp(drawn(svg, zoom))]


def trimmed(path, svg, zoom):
    """A large picture without the empty margins, and the line that tells what is missing."""
    image = drawn(svg, zoom)
    left, top, right, bottom = image.getchannel("A").getbbox() or (0, 0, 1, 1)
    # A pixel of air keeps the edge as smooth as it was.
    box = max(0, left - 1), max(0, top - 1), min(image.width, right + 1), min(image.height, bottom + 1)
    if (box[2] - box[0]) * (box[3] - box[1]) > 0.9 * image.width * image.height:
        return [webp(image), b""]
    return [webp(image.crop(box)), listed(path, [frame(path, image, box, (0, 0))])]


def sheet(path, frames):
    """The picture of a sheet and its list; frames are (name, svg, zoom)."""
    from PIL import Image
    draw = cache(drawn)  # many units share a drawing, or have one that looks the same
    images = {}
    for name, svg, zoom in frames:
        image = draw(svg, zoom)
        images.setdefault((image.size, image.tobytes()), (image, []))[1].append(name)
    boxes = [(alike, image, image.getchannel("A").getbbox() or (0, 0, 1, 1)) for image, alike in images.values()]
    boxes.sort(key=lambda frame: (frame[2][1] - frame[2][3], frame[0]))  # the highest first
    places, size = shelves([(right - left, bottom - top) for _, _, (left, top, right, bottom) in boxes])
    whole = Image.new("RGBA", size)
    lines = []
    for (alike, image, box), place in zip(boxes, places):
        paste(whole, image, box, place)
        lines += [frame(name, image, box, place) for name in alike]
    return [webp(whole), listed(path, lines)]


def drawn(svg, zoom):
    from PIL import Image
    command = ["rsvg-convert", "--unlimited", "--zoom", f"{zoom}"]
    done = subprocess.run(command, input=svg.encode(), capture_output=True)
    if done.returncode:
        raise RuntimeError(done.stderr.decode().strip())
    return Image.open(io.BytesIO(done.stdout)).convert("RGBA")


def webp(image):
    """Half as large as a PNG, and unpacked in a third of the time."""
    out = io.BytesIO()
    image.save(out, "WEBP", lossless=True, quality=80, method=4)
    return out.getvalue()


def listed(path, lines):
    return f"<sheet picture={quoteattr(path)}>\n{''.join(lines)}</sheet>\n".encode()


def frame(name, image, box, place):
    return (f' <frame name={quoteattr(name)} area="{place[0]} {place[1]} {box[2] - box[0]} {box[3] - box[1]}"'
            f' size="{image.width} {image.height}" offset="{box[0]} {box[1]}"/>\n')


def paste(whole, image, box, place):
    """What is drawn up to the picture's own edge goes on into the gap: else that edge would shine through."""
    (left, top, right, bottom), (x, y), more = box, place, GAP // 2
    part = image.crop(box)
    width, height = part.size
    for reached, strip, size, at in (
            (top == 0, (0, 0, width, 1), (width, more), (x, y - more)),
            (bottom == image.height, (0, height - 1, width, height), (width, more), (x, y + height)),
            (left == 0, (0, 0, 1, height), (more, height), (x - more, y)),
            (right == image.width, (width - 1, 0, width, height), (more, height), (x + width, y))):
        if reached:
            whole.paste(part.crop(strip).resize(size), at)
    whole.paste(part, place)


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
