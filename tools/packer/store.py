"""The folder of packed files, and a cache of what takes long to make, shared by all checkouts of this machine."""
import hashlib
import json
import os
import signal
import sys
import time
from concurrent.futures import ProcessPoolExecutor
from dataclasses import dataclass
from functools import cache, cached_property
from pathlib import Path

CACHE = Path(os.environ.get("XDG_CACHE_HOME", Path.home() / ".cache")) / "tabbykeep"
KEPT = 30 * 24 * 3600  # seconds that an unused result stays in the cache


@dataclass
class Recipe:
    """Files that are drawn or rendered: `make(*args)` gives their contents, one for each path."""
    paths: list
    make: object
    args: tuple

    @cached_property
    def results(self):
        """Where the cache keeps them."""
        key = digest(repr((code(self.make.__module__), self.make.__name__, self.args)).encode())
        return [CACHE / key[:2] / f"{key}.{number}" for number in range(len(self.paths))]


@cache
def code(module):
    """Digest of a module and of ours that it uses: what they made before a change does not count."""
    used = [part for part in vars(sys.modules[module]).values() if getattr(part, "__package__", "") == __package__]
    files = {part.__file__ for part in (sys.modules[module], *used) if hasattr(part, "__file__")}
    return digest(b"".join(Path(file).read_bytes() for file in sorted(files)))


def digest(content):
    return hashlib.sha256(content).hexdigest()[:32]


def cook(job):
    make, args, results = job
    contents = make(*args)
    for path, content in zip(results, contents):
        path.parent.mkdir(parents=True, exist_ok=True)
        part = path.with_suffix(f".{os.getpid()}")
        part.write_bytes(content)
        part.rename(path)


def write(out, files, recipes):
    """Makes the folder hold exactly these files; returns how many were written. What several recipes make is put
    together: lists of pictures are."""
    listing = out / ".packed"
    try:
        before = json.loads(listing.read_text())
    except (FileNotFoundError, ValueError):  # none yet, or an older one that a full disk cut short
        before = {}
    after = {path: digest(content) for path, content in files.items()}
    parts = {}
    for recipe in recipes:
        for path, result in zip(recipe.paths, recipe.results):
            parts.setdefault(path, []).append(result)
    after |= {path: digest("".join(result.name for result in made).encode()) for path, made in parts.items()}
    changed = {path for path in after if before.get(path) != after[path] or not (out / path).exists()}
    jobs = {}
    for recipe in recipes:
        results = recipe.results
        if not changed.isdisjoint(recipe.paths) and not all(map(fresh, results)):
            jobs[results[0]] = recipe.make, recipe.args, results
    if jobs:
        # Ctrl-C ends them at once: left to themselves they first do all that has been handed out.
        with ProcessPoolExecutor(initializer=signal.signal, initargs=(signal.SIGINT, signal.SIG_DFL)) as pool:
            for done, _ in enumerate(pool.map(cook, jobs.values()), 1):
                print(f"[{done}/{len(jobs)}] Drawing pictures and rendering sounds", flush=True)
    out.mkdir(parents=True, exist_ok=True)
    note(listing, before | dict.fromkeys(changed))  # whatever ends this run, the next one makes them anew
    for path in changed:
        (out / path).parent.mkdir(parents=True, exist_ok=True)
        (out / path).write_bytes(files[path] if path in files else b"".join(made.read_bytes() for made in parts[path]))
    for path in before.keys() - after.keys():
        (out / path).unlink(missing_ok=True)
    note(listing, after)
    return len(changed)


def note(listing, files):
    """On a full disk the old one stays."""
    part = listing.with_suffix(f".{os.getpid()}")  # several builds may pack at once
    try:
        part.write_text(json.dumps(files, indent=0))
        part.rename(listing)
    finally:
        part.unlink(missing_ok=True)


def fresh(result):
    """Whether the cache has it; if so, it stays for a while."""
    if not result.exists():
        return False
    os.utime(result)
    return True


def forget_old():
    for result in CACHE.glob("??/*"):
        if result.stat().st_mtime < time.time() - KEPT:
            result.unlink(missing_ok=True)
