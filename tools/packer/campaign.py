"""The campaign, its challenges and the endless battle: each line becomes waves that the game loads."""
import json
import re

from .problems import Place, report, report_second
from .tables import scrambled

FIRST, BETWEEN = 3, 20  # seconds to the first wave, and from each to the next
REGIONS = ("middle", "top", "bottom", "all_random", "all_random")
OPENING = 0.7  # of the last wave's strength is what the first one has
PER_LEVEL = 0.07  # how much stronger an enemy is with each level
HARDER_FROM, HARDER = 10, 1.8  # from that stage on cGameView::setDifficulty strengthens all but bosses


def pack(folder, known):
    """The maps of all locations, their list, and the waves of all other battles. `known` has the enemies by id."""
    maps, lists = {}, {}
    for path in sorted(folder.glob("location_*.txt")):
        fixed, loop = [], []
        for place, words in lines(path, 3):
            stages = loop if words[0] == "more" else fixed
            number = len(stages) + 1
            if words[0] not in ("more", str(number)):
                report(place, f"a line is: {number}, or more; strength; waves")
                break  # those after it would be wrong, too
            name = f"{path.stem}_{'more_' if stages is loop else ''}{number}"
            maps[f"jsons/maps/{name}"] = stage(place, len(fixed) + 1, words[1], words[2], known)
            stages.append(name)
        lists[path.stem] = {"fixed": fixed, "loop": loop}
    tables = maps | {"jsons/spawn_enemies.ulo": lists, "jsons/spawns_list.ulo": others(folder, known)}
    return {path: scrambled(json.dumps(table, separators=(",", ":"))) for path, table in tables.items()}


def lines(path, count):
    """The place and the words of each line; the last of them is the rest."""
    for line, text in enumerate(path.read_text().splitlines(), 1):
        words = text.partition("#")[0].split(None, count - 1)
        if len(words) == count:
            yield Place(path, line), words
        elif words:
            report(Place(path, line), f"a line has {count} parts, which the head of the file names")


def others(folder, known):
    """The waves of challenges and of the endless battle, by name."""
    found = {}
    for place, (name, between, strength, waves) in lines(folder / "challenges.txt", 4):
        report_second(place, name, found)
        found[name] = stage(place, 1, strength, waves, known, number_of(place, between))
    for place, (name, first, power, enemies) in lines(folder / "endless.txt", 4):
        if not re.fullmatch(r"\d+\+\d+\^[\d.]+", power):
            report(place, f'"{power}" is no power')
        found.setdefault(name, []).append(
            {"stage": number_of(place, first), "power_loop": power, "wave_list": lined_up(crowd(place, enemies, known), 0)})
    return found


def number_of(place, word):
    if word.isdecimal():
        return int(word)
    report(place, f'"{word}" is no number')
    return 0


def stage(place, number, strength, text, known, between=BETWEEN):
    entries, waves = [], text.split("|")
    if not re.fullmatch(r"-|\d+(\+\d+)?", strength):
        report(place, f'"{strength}" is no strength')
        strength = "-"
    for index, text in enumerate(waves):
        entries.append(entry := {"time_start": FIRST + between * index})
        if text.strip() == "?":  # drawn from data/waves
            continue
        enemies = crowd(place, text, known)
        entry["wave_list"] = lined_up(enemies, index)
        if strength == "-":
            continue
        share = OPENING + (1 - OPENING) * index / max(len(waves) - 1, 1)
        base, _, growth = strength.partition("+")
        level, rise = levels(int(base) * share, int(growth or 0) * share, number, [known[enemy] for enemy in enemies])
        if level < 0.5 and len(enemies) > 1:
            report(place, f"{text.strip()}: that is stronger than {base}")
        if growth:  # with each time that the stages after the last one come again
            power = sum(known[enemy]["power"] for enemy in enemies)
            entry["power_loop"] = f"{max(round(power * (level - rise)), 0)}+{round(power * rise)}^1"
        else:
            for line in entry["wave_list"]:
                line["level"] = max(round(level), 1)
    return entries


def crowd(place, text, known):
    """"2 Zombie, Bat": the enemies, one by one."""
    enemies = []
    for group in text.split(","):
        count, enemy = re.fullmatch(r"\s*(\d*)\s*(.*?)\s*", group).groups()
        if enemy in known:
            enemies += [enemy] * int(count or 1)
        else:
            report(place, f'there is no enemy "{enemy}"')
    return enemies


def lined_up(enemies, index):
    """Many of one kind rush in from everywhere, others come one after the other."""
    is_rush = len(enemies) > 2 and len(set(enemies)) == 1
    return [{"enemy_id": enemy, "time_start": order * (0.5 if is_rush else 1.5),
             "pos": "all_random" if is_rush else REGIONS[(order + index) % len(REGIONS)]}
            for order, enemy in enumerate(enemies)]


def levels(strength, growth, number, enemies):
    """The level at which they have this strength together, and how much it rises with the growth."""
    powers = [enemy["power"] * (1 if number < HARDER_FROM or enemy.get("is_boss") else HARDER) for enemy in enemies]
    per_level = max(sum(powers), 1) * PER_LEVEL
    return 1 + (strength - sum(powers)) / per_level, growth / per_level
