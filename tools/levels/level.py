#!/usr/bin/env python3
"""Reads a level file and draws it.

    tools/levels/level.py pictures assets/levels/*.txt     saves one PNG per level to the folder `pictures`
"""
import os
import struct
import sys
import zlib

AIR, SOIL, BRITTLE, ROCK = range(4)
TILES = {" ": AIR, "'": AIR, "=": SOIL, ":": SOIL, "$": SOIL, "!": SOIL, "%": BRITTLE, "#": ROCK}
COLOURS = ["rose", "cream", "leaf", "sky", "lilac"]
BURIED = {"box", "ball", "dynamite", "trampoline"}  # lie in soil
ON_WHEELS = {"cart", "dynamite-cart", "trampoline-cart", "log"}
HARD = {"belt", "breakable", "ice"}  # fill their cell like a tile
THIN = {"ledge", "stone-ledge", "platform", "fading-platform", "one-way"}  # floors in open cells
OTHERS = {"door", "lever", "timed-switch", "button", "room", "walker", "spider", "rhino", "path-enemy",
          "drop-spike", "turret", "spitter", "timed-spikes", "half-tile", "half-button"}

ROPE = 3  # open cells, one above the other, that the start and the exit need for Pelko's rope


class Level:
    """Cells are numbered row by row from the bottom: cell = y * width + x."""

    def __init__(self, path):
        parts = open(path, encoding="utf-8").read().rstrip("\n").split("\n\n")
        self.name = os.path.basename(path)
        self.rows = parts[1].split("\n")
        self.w, self.h = len(self.rows[0]), len(self.rows)
        self.tile = [AIR] * (self.w * self.h)
        self.gold, self.pieces, self.spikes = [], [], []
        self.things = []  # (kind, parameters, cell)
        self.doors = {}  # cell of the leaf: (colour, open at the start)
        self.legend = {}
        names = parts[0].split("\npieces: ")[1]
        self.piece_names = [] if names == "none" else names.split(", ")  # of toy and ring pieces, row by row
        for line in parts[2].splitlines() if parts[2][1] == " " else []:
            letter, kind, *parameters = line.split()
            if kind not in BURIED | ON_WHEELS | HARD | THIN | OTHERS:
                sys.exit(f"{self.name}: unknown thing '{kind}'")
            self.legend[letter] = kind, dict(p.split("=", 1) for p in parameters)
        for y, row in enumerate(reversed(self.rows)):
            if len(row) != self.w:
                sys.exit(f"{self.name}: this row has {len(row)} cells, the first has {self.w}:\n{row}")
            for x, char in enumerate(row):
                self._place(char, y * self.w + x)
        for line in next((part.splitlines()[1:] for part in parts if part.startswith("Exactly\n")), []):
            kind, place, *parameters = line.split()
            if kind in BURIED | ON_WHEELS | THIN | {"path-enemy"}:
                x, y = (round(float(number)) for number in place.split(","))
                self.things.append((kind, dict(p.split("=", 1) for p in parameters), y * self.w + x))
                if kind in BURIED:
                    self.tile[y * self.w + x] = SOIL
        if len(self.piece_names) != len(self.pieces):
            sys.exit(f"{self.name}: {len(self.pieces)} old pieces in the grid, {len(self.piece_names)} names for them")
        self._build_doors()
        for gate in (self.start, self.exit):
            if any(self.tile[gate + i * self.w] != AIR for i in range(ROPE)):
                sys.exit(f"{self.name}: start and exit need {ROPE} open cells, one above the other, for the rope")

    def _place(self, char, cell):
        if char in self.legend:
            kind, parameters = self.legend[char]
            self.things.append((kind, parameters, cell))
            self.tile[cell] = SOIL if kind in BURIED else ROCK if kind in HARD else AIR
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
        elif char not in TILES:
            sys.exit(f"{self.name}: '{char}' isn't in the legend")
        if char in TILES:
            self.tile[cell] = TILES[char]

    def _build_doors(self):
        """A door is the same letter three times, upright or flat. Its ends are stone; the leaf between opens.

        The cells of a letter are read row by row from the bottom, and each three are taken for one door. So
        two upright doors side by side need different letters."""
        for letter, (kind, parameters) in self.legend.items():
            if kind == "door":
                cells = [c for k, p, c in self.things if p is parameters]
                for end, leaf, other_end in zip(cells[::3], cells[1::3], cells[2::3]):
                    self.tile[end] = self.tile[other_end] = ROCK
                    self.tile[leaf] = AIR
                    self.doors[leaf] = COLOURS.index(parameters["colour"]), parameters.get("open") == "yes"


SKY, DANGER, WOOD = (150, 205, 225), (226, 80, 76), (200, 160, 100)
PAINT = {AIR: (42, 33, 72), SOIL: (147, 86, 54), BRITTLE: (150, 150, 120), ROCK: (92, 111, 140)}
TINT = {"rose": (255, 159, 180), "cream": (255, 242, 220), "leaf": (122, 193, 66),
        "sky": (88, 191, 224), "lilac": (185, 140, 240)}


def paint(level, size=24):
    """The level as rows of RGB bytes."""
    picture = [bytearray(3 * size * level.w) for _ in range(size * level.h)]

    def box(cell, left, top, right, bottom, colour):
        x, y = cell % level.w, level.h - 1 - cell // level.w
        a, b = int((x + left) * size), int((x + right) * size)
        for line in picture[int((y + top) * size):int((y + bottom) * size)]:
            line[3 * a:3 * b] = bytes(colour) * (b - a)

    def dot(cell, x, y, r, colour):
        for i in range(-8, 9):
            half = r * (1 - (i / 8) ** 2) ** 0.5
            box(cell, x - half, y + r * (i - 1) / 8, x + half, y + r * i / 8, colour)

    for cell, tile in enumerate(level.tile):
        under_sky = "'" in level.rows[level.h - 1 - cell // level.w]
        box(cell, 0, 0, 1, 1, SKY if tile == AIR and under_sky else PAINT[tile])
        if tile == ROCK:
            box(cell, 0, 0, 1, 0.06, (62, 81, 110))
            box(cell, 0, 0, 0.06, 1, (62, 81, 110))
    for cell in level.gold:
        dot(cell, 0.5, 0.5, 0.3 if level.tile[cell] else 0.2, (255, 181, 46))
    for cell in level.pieces:
        dot(cell, 0.5, 0.5, 0.35, (255, 120, 220))
    for cell in level.spikes:
        box(cell, 0.1, 0.5, 0.9, 1, DANGER)
    box(level.start, 0.2, 0.3, 0.8, 1, (220, 185, 138))
    box(level.start, 0.5, 0.1, 0.95, 0.5, (217, 105, 43))
    box(level.exit, 0.45, 0, 0.55, 0.6, (255, 224, 138))
    box(level.exit, 0.15, 0.6, 0.85, 1, (122, 193, 66))
    for kind, parameters, cell in level.things:
        tint = TINT.get(parameters.get("colour"), DANGER)
        if kind == "door":
            box(cell, *((0.2, 0, 0.8, 1) if cell in level.doors else (0.3, 0.3, 0.7, 0.7)), tint)
        elif kind in ("lever", "timed-switch", "button", "half-button"):
            box(cell, 0.1, 0.8, 0.9, 1, tint)
            if "button" not in kind:
                dot(cell, 0.6, 0.4, 0.25, tint)
        elif kind in BURIED | ON_WHEELS:
            box(cell, 0.1, 0.1, 0.9, 0.9, DANGER if "dynamite" in kind else WOOD)
        elif kind in THIN:
            box(cell, 0, 0, 1, 0.25, WOOD)
        elif kind in HARD:
            box(cell, 0.08, 0.08, 0.92, 0.92, WOOD)
        elif kind != "room":
            dot(cell, 0.5, 0.5, 0.42, DANGER)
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
