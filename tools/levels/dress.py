#!/usr/bin/env python3
"""Adds lamps, plants and other decoration to levels, where they aren't in the way.

    tools/levels/dress.py assets/levels/*.txt     rewrites the block `Decor`; run it again after every change

In the block `Exactly`, it only adds a skin to decoration that has none.
"""
import hashlib
import math
import re
import sys
from pathlib import Path

SOLID = "#=:%$!"
LAMP_LIGHT = 4.7  # cells; how far a lamp shines
LAMPS_APART = 8  # cells; lamps show the way, so there should only be one per screen
LEAST_LIT = 13  # cells; a lamp that would light fewer dark ones isn't worth it


def count_skins():
    """The number of skins that each item's template has."""
    assets = Path(__file__).resolve().parents[2] / "assets"
    skins = {}
    for item in assets.glob("items/decorations/*/*.json"):
        fields = dict(re.findall(r'"(ResourceId|TemplateRef)": "(.+?)"', item.read_text(encoding="utf-8")))
        template = (assets / fields["TemplateRef"]).with_suffix(".json").read_text(encoding="utf-8")
        skins[fields["ResourceId"]] = template.count('"ObjectsActive"')
    return skins


SKINS = count_skins()


class Dresser:
    def __init__(self, path, rows, solid_letters, has_trampolines):
        self.rows = rows[::-1]
        self.w, self.h = len(rows[0]), len(rows)
        self.solid_letters = solid_letters
        self.placed = []  # (item, place, skin)
        self.has_trampolines = has_trampolines
        self.name = path
        self.lines = []

    def at(self, x, y):
        return self.rows[y][x] if 0 <= x < self.w and 0 <= y < self.h else "#"

    def is_solid(self, x, y):
        char = self.at(x, y)
        return char in SOLID or char in self.solid_letters

    def is_free(self, x, y):
        return self.at(x, y) in " '"

    def is_under_sky(self, x, y):
        return all(not self.is_solid(x, above) for above in range(y, self.h))

    def chance(self, *what):
        """A random number from 0 to 1, but always the same one for the same level and `what`."""
        text = " ".join(map(str, (self.name, *what)))
        return int(hashlib.md5(text.encode()).hexdigest()[:8], 16) / 0xffffffff

    def is_near(self, x, y, chars, reach=1):
        return any(self.at(x + i, y + j) in chars for i in range(-reach, reach + 1) for j in range(-reach, reach + 1))

    def is_above(self, x, y, chars):
        """Whether one of `chars` is up to seven cells below, in this column or the next on either side. No
        lamp may hang above the exit, where Pelko's rope and the light from outside come down."""
        return any(self.is_near(x, y - down, chars) for down in range(7))

    def choose_skin(self, item, x, y):
        """The skin whose nearest use is furthest away, so that neighbours differ if they can."""
        def distance(skin):
            same = [math.dist((x, y), place) for other, place, its in self.placed if (other, its) == (item, skin)]
            return min(same, default=math.inf), self.chance("look", x, y, skin)
        return max(range(max(1, SKINS.get(item, 0))), key=distance)

    def register_placed(self, line):
        """Takes decoration placed by hand into account. Returns its line, with a skin added if it has none."""
        item, place, *more = line.split()
        x, y = map(float, place.split(","))
        given = next((int(word[5:]) for word in more if word.startswith("skin=")), None)
        skin = self.choose_skin(item, x, y) if given is None else given
        self.placed.append((item, (x, y), skin))
        return line if given is not None or SKINS.get(item, 0) < 2 else f"{line} skin={skin}"

    def add(self, item, x, y, more=""):
        skin = self.choose_skin(item, x, y)
        self.placed.append((item, (x, y), skin))
        self.lines.append(f"{item} {x:g},{y:g}{more}" + (f" skin={skin}" if skin else ""))

    def hang_lamps(self):
        dark = {(x, y) for x in range(self.w) for y in range(self.h)
                if not self.is_solid(x, y) and not self.is_under_sky(x, y)}
        for y, row in enumerate(self.rows):
            for x, char in enumerate(row):
                if char == "S":
                    dark -= {c for c in dark if math.dist(c, (x, y)) < 3}

        def is_out_of_the_way(x, y):
            return (self.is_free(x, y) and self.is_free(x, y - 1)
                    and not self.is_near(x, y, "SE") and not self.is_above(x, y, "E"))

        ceilings = [(x, y, 0) for x, y in sorted(dark)
                    if self.at(x, y + 1) in "#:" and is_out_of_the_way(x, y) and not self.is_solid(x, y - 2)
                    and not self.is_near(x, y - 1, "*", 0)]
        # Lamps only go on walls once no place under a ceiling is worth one.
        walls = [(x, y, side) for x, y in sorted(dark) for side in (-1, 1)
                 if self.at(x + side, y) in "#:" and is_out_of_the_way(x, y) and not self.is_near(x, y, "*")]
        lamps = [place for item, place, _ in self.placed if item in ("lamp", "hearth", "fire-bowl")]
        dark -= {c for c in dark if any(math.dist(c, light) < LAMP_LIGHT for light in lamps)}
        for places in (ceilings, walls):
            while True:
                best, lit = None, set()
                for x, y, side in places:
                    if any(math.dist((x, y), lamp) < LAMPS_APART for lamp in lamps):
                        continue
                    cells = {c for c in dark if math.dist(c, (x, y if side else y - 1)) < LAMP_LIGHT}
                    if len(cells) > len(lit):
                        best, lit = (x, y, side), cells
                if not best or len(lit) < LEAST_LIT:
                    break
                x, y, side = best
                lamps.append((x, y))
                dark -= lit
                if side:
                    self.add("lamp", x + side / 2, y, f" rotate={-90 * side}")
                else:
                    self.add("lamp", x, y + 0.5)

    def set_beams(self):
        """Props up some earthen ceilings with beams, three cells long, in passages one cell high."""
        last = -99
        for y in range(1, self.h - 1):
            for x in range(1, self.w - 3):
                if x + y * self.w - last < 9:
                    continue
                if all(self.is_free(x + i, y) and self.is_solid(x + i, y + 1) and self.is_solid(x + i, y - 1)
                       for i in range(3)) \
                        and self.at(x + 1, y + 1) in ":=" and self.chance("beams", x, y) < 0.6:
                    self.add("beams", x - 0.35, y - 0.5)
                    last = x + y * self.w

    def grow_garden(self):
        for x in range(self.w):
            for y in range(1, self.h):
                if not (self.is_free(x, y) and self.is_solid(x, y - 1) and self.is_under_sky(x, y)):
                    continue
                lawn = self.at(x, y - 1) in "=:$"
                if lawn and not self.is_near(x, y, "SE"):
                    self.plant(x, y)
                break

    def plant(self, x, y):
        kind, shift = self.chance("plant", x), round(self.chance("shift", x) * 0.6 - 0.3, 2)
        floor = y - 0.5
        for limit, item in ((0.16, "coneflower"), (0.42, "daisy"), (0.72, "tuft")):
            if kind < limit:
                flip = " flip=x" if self.chance("flip", x) < 0.5 else ""
                self.add(item, x + shift, floor, flip)
                if item == "coneflower":
                    self.add("daisy", round(x + shift + 0.3, 2), floor)
                return

    def grow_cave(self):
        """Grows mushrooms and crystals on earthen floors, in corners."""
        for y in range(1, self.h):
            for x in range(self.w):
                if not (self.is_free(x, y) and self.at(x, y - 1) in "=:" and not self.is_under_sky(x, y)):
                    continue
                for side in (-1, 1):
                    if self.is_solid(x + side, y) and self.chance("corner", x, y, side) < 0.5:
                        item = "mushroom" if self.chance("kind", x, y) < 0.6 else "crystals"
                        # Trampolines look like mushrooms, so levels with trampolines get no real mushrooms.
                        if item != "mushroom" or not self.has_trampolines:
                            self.add(item, x + side * 0.25, y - 0.5, " flip=x" if side > 0 else "")

    def grow_on_walls(self):
        """Mushrooms on walls, well away from everything else."""
        for y in range(2, self.h - 1):
            for x in range(self.w):
                if (self.has_trampolines or self.is_under_sky(x, y)
                        or not all(self.is_free(x, y + i) for i in (-1, 0, 1))):
                    continue
                for side in (-1, 1):
                    if self.at(x + side, y) in "#=:" and not self.is_near(x, y, "SE*") \
                            and all(math.dist((x, y), place) > 3 for _, place, _ in self.placed) \
                            and self.chance("wall", x, y, side) < 0.3:
                        height = y + round(self.chance("height", x, y) * 0.4 - 0.2, 2)
                        self.add("mushroom", x + side / 2, height, f" rotate={90 * side}")

    def add_foreground(self):
        """Puts leaves, mushrooms or crystals in the foreground, along the lower edge of the level, where they
        only cover rock: one in each corner, and a few in between."""
        sky = any(self.is_under_sky(x, self.h - 1) for x in range(self.w))
        kind = "near-leaves" if sky else ("near-mushrooms", "near-crystals")[self.chance("near") < 0.5]
        last = -99
        for x in (1, *range(9, self.w - 9), self.w - 2):
            is_corner = x in (1, self.w - 2)
            if not is_corner and (x - last < 12 or self.chance("near", x) > 0.3):
                continue
            last = x
            size = round(0.75 + self.chance("size", x) * 0.2, 2)
            flip = " flip=x" if x > self.w / 2 else ""
            self.add(kind, x, -1.25, f"{flip} scale={size:g}")

    def dress(self):
        self.add_foreground()
        self.hang_lamps()
        self.set_beams()
        self.grow_garden()
        self.grow_cave()
        self.grow_on_walls()
        return "\n".join(["Decor", *self.lines])


for path in sys.argv[1:]:
    with open(path, encoding="utf-8") as file:
        parts = [part for part in file.read().rstrip("\n").split("\n\n") if not part.startswith("Decor\n")]
    legend = [line.split() for line in parts[2].splitlines()] if parts[2][1:2] == " " else []
    fills = {"box", "ball", "dynamite", "trampoline", "belt", "breakable", "ice", "one-way", "half-tile", "half-button",
             "tile"}
    solid_letters = {line[0] for line in legend if line[1] in fills}
    has_trampolines = any(line[1].startswith("trampoline") for line in legend)
    dresser = Dresser(path.rsplit("/", 1)[-1], parts[1].split("\n"), solid_letters, has_trampolines)
    for i, part in enumerate(parts):
        if part.startswith("Exactly\n"):
            parts[i] = "\n".join(["Exactly", *map(dresser.register_placed, part.split("\n")[1:])])
    decor = dresser.dress()
    if "\n" in decor:
        # `Decor` goes before the notes for people, which the game ignores.
        place = next((i for i, part in enumerate(parts) if i > 1 and part.startswith("Way to")), len(parts))
        parts.insert(place, decor)
    with open(path, "w", encoding="utf-8") as file:
        file.write("\n\n".join(parts) + "\n")
