#!/usr/bin/env python3
"""Opens a map level by level, as the game does, and reports what is wrong with it.

    tools/maps/flood.py assets/maps/Stage1.txt   lists what opens after each level, and every fault
    tools/maps/flood.py --hedges ...             removes each obstacle in turn, to show which ones the map needs
"""
import os
import sys
from collections import deque

# What can be on a cell: places that wait for the player, obstacles that keep the lawn from growing, and decoration.
PLACES = {"level", "portal", "gate", "ruin"}
TREES = {"tree", "blossom", "grove"}
OBSTACLES = TREES | {"house", "beds", "bush", "rocks", "pond", "dog"}
DECOR = {"flowers", "blanket", "footprints"}
TALL = TREES | {"house", "level", "portal"}  # only trees can be seen behind them
GROUND = ".,+~"  # lawn, grass, path, and sky that never turns into lawn

# A cell's states. If several things ask for different ones, the higher number usually wins: see `Cell.state`.
HIDDEN, UNLOCKABLE, LOCKED, OPENED, WAITING, DONE, GONE, BLOCKED = range(8)
PLACE_STATES = {WAITING, DONE, GONE}
REVEALED = {OPENED} | PLACE_STATES
SEEN = REVEALED | {BLOCKED}  # the thing on it is shown

CROSS = (0, 1), (0, -1), (1, 0), (-1, 0)
RING = (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)
START = [(x, y) for x in range(2) for y in range(3)]


class Map:
    """A map file. `things` maps cells to (kind, parameters). Cell 0,0 is the lowest on the screen; x counts
    to the upper right, y to the upper left."""

    def __init__(self, path):
        head, grid, legend = open(path, encoding="utf-8").read().rstrip("\n").split("\n\n")
        self.name = os.path.basename(path)
        self.head = dict(line.split(": ", 1) for line in head.splitlines())
        kinds = {}
        for line in legend.splitlines():
            letter, kind, *parameters = line.split()
            if kind not in PLACES | OBSTACLES | DECOR: sys.exit(f"{self.name}: unknown thing '{kind}'")
            kinds[letter] = kind, dict(p.split("=") for p in parameters)
        self.rows = [line.split() for line in grid.splitlines()]
        self.top = len(head.splitlines()) + 2  # the grid's first line in the file
        self.size = (len(self.rows) + 1) // 2
        self.things, self.ground, self.words = {}, {}, {}
        for i, row in enumerate(self.rows):
            up = len(self.rows) - 1 - i
            wanted = self.size - abs(up + 1 - self.size)
            if len(row) != wanted: sys.exit(f"{self.name}: line {self.top + i} has {len(row)} cells, not {wanted}")
            for j, word in enumerate(row):
                right = 2 * j + 1 - len(row)
                at = (up + right) // 2, (up - right) // 2
                self.words[at] = i, j
                if word in GROUND: self.ground[at] = word
                elif word.isdigit(): self.things[at] = "level", {"number": int(word)}
                elif word in kinds: self.things[at] = kinds[word]
                else: sys.exit(f"{self.name}: '{word}' in line {self.top + i} isn't in the legend")
        # The game only stores a map's things, so the map ends at the outermost ones.
        self.w, self.h = (max([3] + [at[i] + 1 for at in self.things]) for i in (0, 1))

    def kind(self, at): return self.things.get(at, ("lawn",))[0]

    def cells_with(self, kind): return {at: more for at, (thing, more) in self.things.items() if thing == kind}

    def levels(self): return {more["number"]: at for at, more in sorted(self.cells_with("level").items(), key=lambda level: level[1]["number"])}

    def where(self, cells):
        """Where these cells are in the file."""
        return ", ".join(f"{self.kind(at)} in line {self.top + self.words[at][0]}, word {self.words[at][1] + 1}" for at in sorted(cells))


class Cell:
    def __init__(self):
        self.bought = self.reached = False
        self.claims = {}  # what the places around it ask for: LOCKED or OPENED
        self.own_claim = HIDDEN  # what the thing on it asks for
        self.shown = HIDDEN

    def state(self):
        claim = max(self.claims.values(), default=HIDDEN)
        if self.own_claim in PLACE_STATES: return self.own_claim
        if self.bought or claim == OPENED and self.own_claim != BLOCKED: return OPENED
        if claim == LOCKED: return LOCKED
        return max(claim, UNLOCKABLE if self.reached else HIDDEN, self.own_claim)


class Garden:
    """A map in play. The game saves `done` and `known`: the places that were completed and reached."""

    def __init__(self, map_, done=(), known=()):
        self.map, self.done, self.known = map_, set(done), set(known)
        self.cells = {(x, y): Cell() for x in range(map_.w) for y in range(map_.h)}
        self.changed, self.unlockable = deque(), deque()
        self.is_loaded = False
        for at in START: self.change(at, bought=True)
        self.grow()
        for kind in "level", "gate", "ruin":
            for at in map_.cells_with(kind):
                if at in self.known: self.refresh(at)
        self.grow()
        self.is_loaded = True
        for at in map_.cells_with("portal"): self.complete_if_seen(at)
        self.grow()

    def complete(self, at):
        self.done.add(at)
        self.refresh(at)
        self.grow()

    def refresh(self, at):
        """Updates a cell after the player's progress there has changed."""
        if at in self.done or self.map.kind(at) == "level": self.change(at, own_claim=self.demand(at))

    def complete_if_seen(self, at):
        """A portal is complete as soon as it is seen."""
        if self.cells[at].shown in REVEALED and at not in self.done:
            self.done.add(at)
            self.refresh(at)

    def demand(self, at):
        """The state that the thing on a cell asks for."""
        kind = self.map.kind(at)
        if kind in OBSTACLES: return BLOCKED
        if kind not in PLACES: return HIDDEN
        return WAITING if at not in self.done else GONE if kind == "gate" else DONE

    def change(self, at, **inputs):
        """Sets inputs of a cell, and queues it if that changes its state."""
        cell = self.cells[at]
        before = cell.state()
        for name, value in inputs.items(): setattr(cell, name, value)
        if cell.state() != before and at not in self.changed:
            (self.unlockable if cell.state() == UNLOCKABLE else self.changed).append(at)

    def grow(self):
        """Updates all queued cells, and lets the lawn grow only when nothing else is left to update.
        Otherwise the lawn could grow past a level before the level locks the cells around it."""
        while self.changed or self.unlockable: self.update_cell((self.changed or self.unlockable).popleft())

    def update_cell(self, at):
        cell = self.cells[at]
        if cell.state() != LOCKED: cell.own_claim = self.demand(at)
        cell.shown = cell.state()
        if self.is_loaded and self.map.kind(at) == "portal": self.complete_if_seen(at)
        state = cell.state()
        if state == OPENED:
            for near in self.around(at, CROSS): self.change(near, reached=True, own_claim=self.demand(near))
        if state in PLACE_STATES:
            self.known.add(at)
            claim = LOCKED if state == WAITING else OPENED
            for near in self.around(at, RING): self.change(near, claims={**self.cells[near].claims, at: claim})
        if cell.state() == UNLOCKABLE: self.change(at, bought=True)

    def around(self, at, offsets):
        return [near for near in ((at[0] + x, at[1] + y) for x, y in offsets) if near in self.cells]

    def seen(self): return {at for at, cell in self.cells.items() if cell.shown in SEEN}


def play(map_, gate_after, show=lambda *_: None):
    """Wins level after level. Once `gate_after` levels are won, also opens gate and ruin as soon as they
    appear. Returns the faults."""
    faults, garden, levels, before = [], Garden(map_), map_.levels(), set()

    def look(when, won):
        nonlocal before
        reached = [number for number, at in levels.items() if at in garden.known]
        if reached != list(levels)[:won + 1]: faults.append(f"{when}: the levels {reached} are open, not {list(levels)[:won + 1]}")
        for at, more in map_.cells_with("portal").items():
            if (at in garden.known) != (won >= int(more["after"])): faults.append(f"{when}: the portal is {'open' if at in garden.known else 'hidden'}")
        seen = garden.seen()
        if before - seen: faults.append(f"{when}: clouds come back over {map_.where(before - seen)}")
        again = Garden(map_, garden.done, garden.done).seen()  # the game may end before it saves the places just reached
        if again != seen: faults.append(f"{when}: looks different after a restart: {map_.where(again ^ seen)}")
        show(when, seen - before)
        before = seen

    look("at the start", 0)
    for won, at in levels.items():
        if at not in garden.known: return faults + [f"level {won} is never reached"]
        garden.complete(at)
        look(f"after level {won}", won)
        for kind in ("gate", "ruin") if won >= gate_after else ():
            for place in map_.cells_with(kind):
                if place in garden.known - garden.done:
                    garden.complete(place)
                    look(f"{kind} opened", won)
    if gate_after <= len(levels):
        sky = {at for at, word in map_.ground.items() if word == "~"}
        if set(garden.cells) - sky - before: faults.append(f"never seen: {map_.where(set(garden.cells) - sky - before)}")
        if sky & before: faults.append(f"sky turns into lawn: {map_.where(sky & before)}")
    return faults


def check(map_, show=lambda *_: None):
    """All faults of a map."""
    faults, levels = [], map_.levels()
    if list(levels) != list(range(1, len(map_.cells_with("level")) + 1)): faults.append(f"the levels are numbered {list(levels)}")
    if len(map_.cells_with("portal")) != 1: faults.append("there must be one portal")
    outside = {at for at, word in map_.ground.items() if word != "~" and (at[0] >= map_.w or at[1] >= map_.h)}
    if outside: faults.append(f"the game cuts off {map_.where(outside)}: put a thing at least as far out")
    places = [at for at, (kind, _) in map_.things.items() if kind in PLACES]
    faults += [f"too close together: {map_.where((a, b))}" for a in places for b in places if a < b and max(abs(a[0] - b[0]), abs(a[1] - b[1])) < 2]
    for (x, y), (kind, _) in map_.things.items():
        behind = x + 1, y + 1
        if kind in TALL and behind in map_.things and map_.kind(behind) not in TREES: faults.append(f"hidden behind the {kind}: {map_.where([behind])}")
    if map_.head["walk"] == "linear":  # the camera goes from level to level, never to gate and ruin
        for x, y in [*map_.cells_with("gate"), *map_.cells_with("ruin")]:
            if all(abs((x - a) - (y - b)) > 5 or abs((x - a) + (y - b)) > 5 for a, b in levels.values()):
                faults.append(f"on no level's screen: {map_.where([(x, y)])}")
    if not faults:
        for gate_after in [len(levels), *range(len(levels)), len(levels) + 1]:
            faults += play(map_, gate_after, show if gate_after == len(levels) else lambda *_: None)
    return list(dict.fromkeys(faults))


def report(map_):
    def show(when, new):
        things = [map_.things[at] for at in sorted(new) if at in map_.things]
        names = [f"LEVEL {more['number']}" if kind == "level" else kind.upper() for kind, more in things if kind in PLACES]
        others = [kind for kind, _ in things if kind not in PLACES]
        print(f"  {when:15}{len(new):3} cells: {', '.join(names + [f'{others.count(kind)} {kind}' for kind in dict.fromkeys(others)])}")

    print(f"{map_.name}: {map_.head['title']}")
    faults = check(map_, show)
    print("\n".join("  WRONG: " + fault for fault in faults) or "  Nothing is wrong, no matter when gate and ruin are opened.")
    return faults


def hedges(map_):
    """Draws each obstacle as # if the map needs it, otherwise as -. Then says what happens without each #."""
    rows, faults = [["."] * len(row) for row in map_.rows], []
    for at in [at for at, (kind, _) in map_.things.items() if kind in OBSTACLES]:
        name, thing = map_.where([at]), map_.things.pop(at)
        wrong = check(map_)
        map_.things[at] = thing
        i, j = map_.words[at]
        rows[i][j] = "#" if wrong else "-"
        if wrong: faults.append(f"  without the {name}: {wrong[0]}")
    for row in rows: print("  " * (map_.size - len(row)) + "   ".join(row))
    print("\n".join(faults))


if __name__ == "__main__":
    maps = [Map(path) for path in sys.argv[1:] if path != "--hedges"]
    if not maps: sys.exit(__doc__)
    if "--hedges" in sys.argv: sys.exit(any([hedges(map_) for map_ in maps]))
    sys.exit(any([report(map_) for map_ in maps]))
