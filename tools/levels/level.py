#!/usr/bin/env python3
"""Reads a level file and draws it.

    tools/levels/level.py pictures assets/levels/*.txt     saves one PNG per level to the folder `pictures`
"""
import os
import struct
import sys
import zlib

AIR, EARTH, BRITTLE, ROCK = range(4)
TILE_BY_CHAR = {" ": AIR, "'": AIR, "=": EARTH, ":": EARTH, "$": EARTH, "!": EARTH, "%": BRITTLE, "#": ROCK}
COLOR_NAMES = ["rose", "cream", "leaf", "sky", "lilac"]
BURIED_THINGS = {"box", "ball", "dynamite", "trampoline"}  # in earth
WHEELED_THINGS = {"cart", "dynamite-cart", "trampoline-cart", "log"}
SOLID_THINGS = {"belt", "breakable", "ice"}  # fill their cell like a tile
THIN_FLOORS = {"ledge", "stone-ledge", "platform", "fading-platform", "one-way"}  # floors in open cells
OTHER_THINGS = {"door", "lever", "timed-switch", "button", "room", "walker", "spider", "rhino", "path-enemy",
                "drop-spike", "turret", "spitter", "timed-spikes", "half-tile", "half-button"}

ROPE_CELLS = 3  # open cells, one above the other, that the start and the exit need for Pelko's rope


class Level:
    """Cells are numbered row by row from the bottom: cell = y * width + x."""

    def __init__(self, path):
        blocks = open(path, encoding="utf-8").read().rstrip("\n").split("\n\n")
        self.name = os.path.basename(path)
        self.rows = blocks[1].split("\n")
        self.width, self.height = len(self.rows[0]), len(self.rows)
        self.tiles = [AIR] * (self.width * self.height)
        self.gold, self.pieces, self.spikes = [], [], []
        self.things = []  # (kind, parameters, cell)
        self.doors = {}  # cell of the leaf: (colour, open at the start)
        self.legend = {}
        names = blocks[0].split("\npieces: ")[1]
        self.piece_names = [] if names == "none" else names.split(", ")  # row by row from the top, unlike `pieces`
        for line in blocks[2].splitlines() if blocks[2][1] == " " else []:
            letter, kind, *parameters = line.split()
            if kind not in BURIED_THINGS | WHEELED_THINGS | SOLID_THINGS | THIN_FLOORS | OTHER_THINGS:
                sys.exit(f"{self.name}: unknown thing '{kind}'")
            self.legend[letter] = kind, dict(p.split("=", 1) for p in parameters)
        for y, row in enumerate(reversed(self.rows)):
            if len(row) != self.width:
                sys.exit(f"{self.name}: this row has {len(row)} cells, the first has {self.width}:\n{row}")
            for x, char in enumerate(row):
                self._add_cell(char, y * self.width + x)
        for line in next((block.splitlines()[1:] for block in blocks if block.startswith("Exactly\n")), []):
            kind, position, *parameters = line.split()
            if kind in BURIED_THINGS | WHEELED_THINGS | THIN_FLOORS | {"path-enemy"}:
                x, y = (round(float(number)) for number in position.split(","))
                self.things.append((kind, dict(p.split("=", 1) for p in parameters), y * self.width + x))
                if kind in BURIED_THINGS:
                    self.tiles[y * self.width + x] = EARTH
        if len(self.piece_names) != len(self.pieces):
            sys.exit(f"{self.name}: {len(self.pieces)} old pieces in the grid, {len(self.piece_names)} names for them")
        self._build_doors()
        for cell in (self.start, self.exit):
            if any(self.tiles[cell + i * self.width] != AIR for i in range(ROPE_CELLS)):
                sys.exit(f"{self.name}: start and exit need {ROPE_CELLS} open cells, one above the other, for the rope")

    def _add_cell(self, char, cell):
        if char in self.legend:
            kind, parameters = self.legend[char]
            self.things.append((kind, parameters, cell))
            self.tiles[cell] = EARTH if kind in BURIED_THINGS else ROCK if kind in SOLID_THINGS else AIR
        elif char in "*$":
            self.gold.append(cell)
        elif char in "?!":
            self.pieces.append(cell)
        elif char == "^":
            self.spikes.append(cell)
        elif char == "S":
            self.start = cell
        elif char == "E":
            self.exit = cell
        elif char not in TILE_BY_CHAR:
            sys.exit(f"{self.name}: '{char}' isn't in the legend")
        if char in TILE_BY_CHAR:
            self.tiles[cell] = TILE_BY_CHAR[char]

    def _build_doors(self):
        """A door is the same letter three times, upright or flat. Its ends are rock; the leaf between opens.

        Every three cells of a letter, read row by row from the bottom, make one door. So two upright doors
        side by side need different letters."""
        for letter, (kind, parameters) in self.legend.items():
            if kind == "door":
                cells = [c for k, p, c in self.things if p is parameters]
                for end, leaf, other_end in zip(cells[::3], cells[1::3], cells[2::3]):
                    self.tiles[end] = self.tiles[other_end] = ROCK
                    self.tiles[leaf] = AIR
                    self.doors[leaf] = COLOR_NAMES.index(parameters["colour"]), parameters.get("open") == "yes"


SKY_COLOR, DANGER_COLOR, WOOD_COLOR = (150, 205, 225), (226, 80, 76), (200, 160, 100)
TILE_COLORS = {AIR: (42, 33, 72), EARTH: (147, 86, 54), BRITTLE: (150, 150, 120), ROCK: (92, 111, 140)}
THING_COLORS = {"rose": (255, 159, 180), "cream": (255, 242, 220), "leaf": (122, 193, 66),
                "sky": (88, 191, 224), "lilac": (185, 140, 240)}


def paint(level, size=24):
    """The level as rows of RGB bytes."""
    picture = [bytearray(3 * size * level.width) for _ in range(size * level.height)]

    def fill_rect(cell, left, top, right, bottom, color):
        x, y = cell % level.width, level.height - 1 - cell // level.width
        left_pixel, right_pixel = int((x + left) * size), int((x + right) * size)
        for pixels in picture[int((y + top) * size):int((y + bottom) * size)]:
            pixels[3 * left_pixel:3 * right_pixel] = bytes(color) * (right_pixel - left_pixel)

    def fill_circle(cell, x, y, radius, color):
        for i in range(-8, 9):
            half_width = radius * (1 - (i / 8) ** 2) ** 0.5
            fill_rect(cell, x - half_width, y + radius * (i - 1) / 8, x + half_width, y + radius * i / 8, color)

    for cell, tile in enumerate(level.tiles):
        under_sky = "'" in level.rows[level.height - 1 - cell // level.width]
        fill_rect(cell, 0, 0, 1, 1, SKY_COLOR if tile == AIR and under_sky else TILE_COLORS[tile])
        if tile == ROCK:
            fill_rect(cell, 0, 0, 1, 0.06, (62, 81, 110))
            fill_rect(cell, 0, 0, 0.06, 1, (62, 81, 110))
    for cell in level.gold:
        fill_circle(cell, 0.5, 0.5, 0.3 if level.tiles[cell] else 0.2, (255, 181, 46))
    for cell in level.pieces:
        fill_circle(cell, 0.5, 0.5, 0.35, (255, 120, 220))
    for cell in level.spikes:
        fill_rect(cell, 0.1, 0.5, 0.9, 1, DANGER_COLOR)
    fill_rect(level.start, 0.2, 0.3, 0.8, 1, (220, 185, 138))
    fill_rect(level.start, 0.5, 0.1, 0.95, 0.5, (217, 105, 43))
    fill_rect(level.exit, 0.45, 0, 0.55, 0.6, (255, 224, 138))
    fill_rect(level.exit, 0.15, 0.6, 0.85, 1, (122, 193, 66))
    for kind, parameters, cell in level.things:
        tint = THING_COLORS.get(parameters.get("colour"), DANGER_COLOR)
        if kind == "door":
            fill_rect(cell, *((0.2, 0, 0.8, 1) if cell in level.doors else (0.3, 0.3, 0.7, 0.7)), tint)
        elif kind in ("lever", "timed-switch", "button", "half-button"):
            fill_rect(cell, 0.1, 0.8, 0.9, 1, tint)
            if "button" not in kind:
                fill_circle(cell, 0.6, 0.4, 0.25, tint)
        elif kind in BURIED_THINGS | WHEELED_THINGS:
            fill_rect(cell, 0.1, 0.1, 0.9, 0.9, DANGER_COLOR if "dynamite" in kind else WOOD_COLOR)
        elif kind in THIN_FLOORS:
            fill_rect(cell, 0, 0, 1, 0.25, WOOD_COLOR)
        elif kind in SOLID_THINGS:
            fill_rect(cell, 0.08, 0.08, 0.92, 0.92, WOOD_COLOR)
        elif kind != "room":
            fill_circle(cell, 0.5, 0.5, 0.42, DANGER_COLOR)
    return picture


def save_png(picture, path):
    def chunk(name, data):
        return struct.pack(">I", len(data)) + name + data + struct.pack(">I", zlib.crc32(name + data))

    header = struct.pack(">IIBBBBB", len(picture[0]) // 3, len(picture), 8, 2, 0, 0, 0)
    with open(path, "wb") as file:
        file.write(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header)
                   + chunk(b"IDAT", zlib.compress(b"".join(b"\0" + line for line in picture))) + chunk(b"IEND", b""))


if __name__ == "__main__":
    folder, *paths = sys.argv[1:]
    os.makedirs(folder, exist_ok=True)
    for path in paths:
        save_png(paint(Level(path)), os.path.join(folder, os.path.basename(path)[:-4] + ".png"))
