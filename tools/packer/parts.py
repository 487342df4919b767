"""Parts of layouts that the code asks for by path, such as "root/btnClose", though no layout has them."""
import re
from xml.etree import ElementTree

from .problems import Place, report

PATH = r'\(\s*(?:format\()?"([^"]+)"'
CALLS = [  # what tells that the path begins at the layout of the class, and the path, or a list of them
    re.compile(rf"(getUI\(\)->)?(?<!::)\bfind(?:<\w+>)?{PATH}"),
    re.compile(rf"\b(onPress|onPressAlways|attach){PATH}"),
    re.compile(r'\b(?:showPart|setPart\w+|neededPart(?:<\w+>)?)\((getUI\(\))?[^,"]*,\s*"([^"]+)"'),
    re.compile(r"\bhideParts\((getUI\(\))?[^,]*,\s*\{([^}]+)"),
]
LAYOUT = re.compile(r'\binit\("([\w/]+\.csb)"')


def check(code, packed):
    """`code` has the text of each source file, `packed` that of each layout."""
    layouts = {name: ElementTree.fromstring(text) for name, text in packed.items()}
    everything = "".join(code.values())
    given = set(re.findall(r'setName\("(\w+)"\)', everything))  # names from the code, wherever it puts them
    anywhere = "\n".join({f'{node.get("name")}/{child.get("name")}' for layout in layouts.values()
                          for node in layout.iter() for child in children(node, layouts)})

    for path, text in code.items():
        header = path.with_suffix(".h")
        own = LAYOUT.findall(code.get(header, ""))
        if header in code and everything.count(f'/{header.name}"') < 2:  # nothing uses it yet
            continue
        for call in (call for pattern in CALLS for call in pattern.finditer(text)):
            for wanted in re.findall(r'[^",\s]+', call[2]):
                steps = re.sub("%[ds]", r"\\w+", wanted.strip("/")).split("/")
                if call[1] and len(own) == 1 and own[0] in layouts:
                    found, where = leads(layouts[own[0]], steps, layouts), f"{own[0]} lacks"
                else:
                    found, where = all(given & {above, below} or re.search(f"^{above}/{below}$", anywhere, re.M)
                                       for above, below in zip([r"\w+", *steps], steps)), "no layout has"
                if not found:
                    report(Place(path, text.count("\n", 0, call.start()) + 1), f'{where} "{wanted}"')


def children(node, layouts):
    yield from (child for child in node if child.tag != "timeline")
    if node.tag == "include":
        yield from children(layouts.get(node.get("file"), ()), layouts)


def leads(node, steps, layouts):
    return not steps or any(re.fullmatch(steps[0], child.get("name", "")) and leads(child, steps[1:], layouts)
                            for child in children(node, layouts))
