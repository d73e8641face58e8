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

SOLID_CHARS = "#=:%$!"
LAMP_RADIUS = 4.7  # cells; how far a lamp shines
MIN_LAMP_DISTANCE = 8  # cells; lamps show the way, so a screen should have one or two
MIN_LIT_CELLS = 13  # cells; a lamp that would light fewer dark ones isn't worth it


def count_skins():
    """The number of skins that each item's template has."""
    assets = Path(__file__).resolve().parents[2] / "assets"
    counts = {}
    for item in assets.glob("items/decorations/*/*.json"):
        fields = dict(re.findall(r'"(ResourceId|TemplateRef)": "(.+?)"', item.read_text(encoding="utf-8")))
        template = (assets / fields["TemplateRef"]).with_suffix(".json").read_text(encoding="utf-8")
        counts[fields["ResourceId"]] = template.count('"ObjectsActive"')
    return counts


SKIN_COUNTS = count_skins()


class Dresser:
    def __init__(self, name, rows, solid_letters, has_trampolines):
        self.rows = rows[::-1]
        self.width, self.height = len(rows[0]), len(rows)
        self.solid_letters = solid_letters
        self.decorations = []  # (item, position, skin)
        self.has_trampolines = has_trampolines
        self.name = name
        self.decor_lines = []

    def char_at(self, x, y):
        return self.rows[y][x] if 0 <= x < self.width and 0 <= y < self.height else "#"

    def is_solid(self, x, y):
        char = self.char_at(x, y)
        return char in SOLID_CHARS or char in self.solid_letters

    def is_free(self, x, y):
        return self.char_at(x, y) in " '"

    def is_under_sky(self, x, y):
        return all(not self.is_solid(x, above) for above in range(y, self.height))

    def repeatable_random(self, *key):
        """A random number from 0 to 1, but always the same one for the same level and `key`."""
        text = " ".join(map(str, (self.name, *key)))
        return int(hashlib.md5(text.encode()).hexdigest()[:8], 16) / 0xffffffff

    def is_near(self, x, y, chars, reach=1):
        return any(self.char_at(x + i, y + j) in chars
                   for i in range(-reach, reach + 1) for j in range(-reach, reach + 1))

    def hangs_above(self, x, y, chars):
        """Whether one of `chars` is up to seven cells below, in this column or the next on either side. No
        lamp may hang above the exit, where Pelko's rope and the light from outside come down."""
        return any(self.is_near(x, y - down, chars) for down in range(7))

    def choose_skin(self, item, x, y):
        """The skin whose nearest use is furthest away, so that neighbours differ if they can."""
        def distance(skin):
            distances = [math.dist((x, y), position) for other_item, position, other_skin in self.decorations
                         if (other_item, other_skin) == (item, skin)]
            return min(distances, default=math.inf), self.repeatable_random("look", x, y, skin)
        return max(range(max(1, SKIN_COUNTS.get(item, 0))), key=distance)

    def register_and_complete(self, line):
        """Registers decoration placed by hand. Returns its line, with a skin added if it has none."""
        item, position, *more = line.split()
        x, y = map(float, position.split(","))
        given_skin = next((int(word[5:]) for word in more if word.startswith("skin=")), None)
        skin = self.choose_skin(item, x, y) if given_skin is None else given_skin
        self.decorations.append((item, (x, y), skin))
        return line if given_skin is not None or SKIN_COUNTS.get(item, 0) < 2 else f"{line} skin={skin}"

    def add(self, item, x, y, more=""):
        skin = self.choose_skin(item, x, y)
        self.decorations.append((item, (x, y), skin))
        self.decor_lines.append(f"{item} {x:g},{y:g}{more}" + (f" skin={skin}" if skin else ""))

    def hang_lamps(self):
        dark_cells = {(x, y) for x in range(self.width) for y in range(self.height)
                      if not self.is_solid(x, y) and not self.is_under_sky(x, y)}
        for y, row in enumerate(self.rows):
            for x, char in enumerate(row):
                if char == "S":
                    dark_cells -= {c for c in dark_cells if math.dist(c, (x, y)) < 3}

        def is_out_of_the_way(x, y):
            return (self.is_free(x, y) and self.is_free(x, y - 1)
                    and not self.is_near(x, y, "SE") and not self.hangs_above(x, y, "E"))

        ceiling_spots = [(x, y, 0) for x, y in sorted(dark_cells)
                         if self.char_at(x, y + 1) in "#:" and is_out_of_the_way(x, y) and not self.is_solid(x, y - 2)
                         and not self.is_near(x, y - 1, "*", 0)]
        # Lamps only go on walls once no lamp under a ceiling would light enough dark cells.
        wall_spots = [(x, y, dx) for x, y in sorted(dark_cells) for dx in (-1, 1)
                      if self.char_at(x + dx, y) in "#:" and is_out_of_the_way(x, y) and not self.is_near(x, y, "*")]
        lamps = [position for item, position, _ in self.decorations if item in ("lamp", "hearth", "fire-bowl")]
        dark_cells -= {c for c in dark_cells if any(math.dist(c, light) < LAMP_RADIUS for light in lamps)}
        for spots in (ceiling_spots, wall_spots):
            while True:
                best_spot, lit_cells = None, set()
                for x, y, dx in spots:
                    if any(math.dist((x, y), lamp) < MIN_LAMP_DISTANCE for lamp in lamps):
                        continue
                    cells = {c for c in dark_cells if math.dist(c, (x, y if dx else y - 1)) < LAMP_RADIUS}
                    if len(cells) > len(lit_cells):
                        best_spot, lit_cells = (x, y, dx), cells
                if not best_spot or len(lit_cells) < MIN_LIT_CELLS:
                    break
                x, y, dx = best_spot
                lamps.append((x, y))
                dark_cells -= lit_cells
                if dx:
                    self.add("lamp", x + dx / 2, y, f" rotate={-90 * dx}")
                else:
                    self.add("lamp", x, y + 0.5)

    def add_beams(self):
        """Props up some earthen ceilings with beams, three cells long, in passages one cell high."""
        last_index = -99
        for y in range(1, self.height - 1):
            for x in range(1, self.width - 3):
                if x + y * self.width - last_index < 9:
                    continue
                if all(self.is_free(x + i, y) and self.is_solid(x + i, y + 1) and self.is_solid(x + i, y - 1)
                       for i in range(3)) \
                        and self.char_at(x + 1, y + 1) in ":=" and self.repeatable_random("beams", x, y) < 0.6:
                    self.add("beams", x - 0.35, y - 0.5)
                    last_index = x + y * self.width

    def grow_garden(self):
        for x in range(self.width):
            for y in range(1, self.height):
                if not (self.is_free(x, y) and self.is_solid(x, y - 1) and self.is_under_sky(x, y)):
                    continue
                is_lawn = self.char_at(x, y - 1) in "=:$"
                if is_lawn and not self.is_near(x, y, "SE"):
                    self.plant(x, y)
                break

    def plant(self, x, y):
        choice, shift = self.repeatable_random("plant", x), round(self.repeatable_random("shift", x) * 0.6 - 0.3, 2)
        floor = y - 0.5
        for limit, item in ((0.16, "coneflower"), (0.42, "daisy"), (0.72, "tuft")):
            if choice < limit:
                flip = " flip=x" if self.repeatable_random("flip", x) < 0.5 else ""
                self.add(item, x + shift, floor, flip)
                if item == "coneflower":
                    self.add("daisy", round(x + shift + 0.3, 2), floor)
                return

    def grow_cave(self):
        """Grows mushrooms and crystals on earthen floors, in corners."""
        for y in range(1, self.height):
            for x in range(self.width):
                if not (self.is_free(x, y) and self.char_at(x, y - 1) in "=:" and not self.is_under_sky(x, y)):
                    continue
                for dx in (-1, 1):
                    if self.is_solid(x + dx, y) and self.repeatable_random("corner", x, y, dx) < 0.5:
                        item = "mushroom" if self.repeatable_random("kind", x, y) < 0.6 else "crystals"
                        # Trampolines look like mushrooms, so levels with trampolines get no real mushrooms.
                        if item != "mushroom" or not self.has_trampolines:
                            self.add(item, x + dx * 0.25, y - 0.5, " flip=x" if dx > 0 else "")

    def grow_mushrooms_on_walls(self):
        """Grows mushrooms well away from everything else."""
        for y in range(2, self.height - 1):
            for x in range(self.width):
                if (self.has_trampolines or self.is_under_sky(x, y)
                        or not all(self.is_free(x, y + i) for i in (-1, 0, 1))):
                    continue
                for dx in (-1, 1):
                    if self.char_at(x + dx, y) in "#=:" and not self.is_near(x, y, "SE*") \
                            and all(math.dist((x, y), position) > 3 for _, position, _ in self.decorations) \
                            and self.repeatable_random("wall", x, y, dx) < 0.3:
                        height = y + round(self.repeatable_random("height", x, y) * 0.4 - 0.2, 2)
                        self.add("mushroom", x + dx / 2, height, f" rotate={90 * dx}")

    def add_foreground(self):
        """Puts leaves, mushrooms or crystals in the foreground, along the lower edge of the level, where they
        only cover rock: one in each corner, and a few in between."""
        has_sky = any(self.is_under_sky(x, self.height - 1) for x in range(self.width))
        kind = "near-leaves" if has_sky else ("near-mushrooms", "near-crystals")[self.repeatable_random("near") < 0.5]
        last_x = -99
        for x in (1, *range(9, self.width - 9), self.width - 2):
            is_corner = x in (1, self.width - 2)
            if not is_corner and (x - last_x < 12 or self.repeatable_random("near", x) > 0.3):
                continue
            last_x = x
            size = round(0.75 + self.repeatable_random("size", x) * 0.2, 2)
            flip = " flip=x" if x > self.width / 2 else ""
            self.add(kind, x, -1.25, f"{flip} scale={size:g}")

    def dress(self):
        self.add_foreground()
        self.hang_lamps()
        self.add_beams()
        self.grow_garden()
        self.grow_cave()
        self.grow_mushrooms_on_walls()
        return "\n".join(["Decor", *self.decor_lines])


for path in sys.argv[1:]:
    with open(path, encoding="utf-8") as file:
        blocks = [block for block in file.read().rstrip("\n").split("\n\n") if not block.startswith("Decor\n")]
    legend = [line.split() for line in blocks[2].splitlines()] if blocks[2][1:2] == " " else []
    solid_things = {"box", "ball", "dynamite", "trampoline", "belt", "breakable", "ice", "one-way", "half-tile",
                    "half-button", "tile"}
    solid_letters = {line[0] for line in legend if line[1] in solid_things}
    has_trampolines = any(line[1].startswith("trampoline") for line in legend)
    dresser = Dresser(path.rsplit("/", 1)[-1], blocks[1].split("\n"), solid_letters, has_trampolines)
    for i, block in enumerate(blocks):
        if block.startswith("Exactly\n"):
            blocks[i] = "\n".join(["Exactly", *map(dresser.register_and_complete, block.split("\n")[1:])])
    decor = dresser.dress()
    if "\n" in decor:
        # `Decor` goes before the notes for people, which the game ignores.
        index = next((i for i, block in enumerate(blocks) if i > 1 and block.startswith("Way to")), len(blocks))
        blocks.insert(index, decor)
    with open(path, "w", encoding="utf-8") as file:
        file.write("\n\n".join(blocks) + "\n")
