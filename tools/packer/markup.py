"""XML that remembers its lines, so that a mistake can be shown where it stands."""
from dataclasses import dataclass, field
from xml.parsers import expat
from xml.sax.saxutils import escape, quoteattr

from .problems import Place, report


@dataclass
class Element:
    kind: str
    attributes: dict
    place: Place
    children: list = field(default_factory=list)
    text: str = ""


def read(path, content=None):
    """The root element of a file, or of other content of it; None, and a report, when it is not well-formed."""
    parser = expat.ParserCreate()
    open_elements, roots = [], []

    def start(kind, attributes):
        element = Element(kind, attributes, Place(path, parser.CurrentLineNumber))
        (open_elements[-1].children if open_elements else roots).append(element)
        open_elements.append(element)

    parser.StartElementHandler = start
    parser.EndElementHandler = lambda kind: open_elements.pop()
    try:
        parser.Parse(content or path.read_bytes(), True)
    except expat.ExpatError as error:
        report(Place(path, error.lineno), expat.errors.messages[error.code])
        return None
    return roots[0]


def write(element, depth=0):
    """An element as text, one line each."""
    indent = " " * depth
    attributes = "".join(f" {key}={quoteattr(value)}" for key, value in element.attributes.items())
    start = f"{indent}<{element.kind}{attributes}"
    if not element.children:
        return start + "/>\n"
    inside = "".join(write(child, depth + 1) for child in element.children)
    return f"{start}>\n{inside}{indent}</{element.kind}>\n"
