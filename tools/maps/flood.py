#!/usr/bin/env python3
"""Opens a map level by level, as the game does, and reports what is wrong with it.

    tools/maps/flood.py assets/maps/Stage1.txt   lists what opens after each level, and every fault
    tools/maps/flood.py --hedges ...             removes each obstacle in turn, to show which ones the map needs
"""
import os
import sys
from collections import deque

# What can be on a cell: places that wait for the player, obstacles that stop the lawn, and decoration.
PLACES = {"level", "portal", "gate", "ruin"}
TREES = {"tree", "blossom", "grove"}
OBSTACLES = TREES | {"house", "beds", "bush", "rocks", "pond", "dog"}
DECOR = {"flowers", "blanket", "footprints"}
TALL_THINGS = TREES | {"house", "level", "portal"}  # only trees can be seen behind them
GROUND_CHARS = ".,+~"  # lawn, grass, path, and sky that never turns into lawn

# A cell's states. LOCKED is held back by an unfinished place beside it, BLOCKED has an obstacle. WAITING, DONE and
# GONE are places: unfinished, finished, or a gate that has opened. If several things ask for different states, the
# higher number usually wins: see `Cell.state`.
HIDDEN, UNLOCKABLE, LOCKED, OPENED, WAITING, DONE, GONE, BLOCKED = range(8)
PLACE_STATES = {WAITING, DONE, GONE}
REVEALED_STATES = {OPENED} | PLACE_STATES
SHOWN_STATES = REVEALED_STATES | {BLOCKED}  # in these, the thing on the cell is shown

EDGE_NEIGHBOURS = (0, 1), (0, -1), (1, 0), (-1, 0)
ALL_NEIGHBOURS = (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)
START_CELLS = [(x, y) for x in range(2) for y in range(3)]


class Map:
    """A map file. `things` maps cells to (kind, parameters). Cell 0,0 is the lowest on the screen; x counts
    to the upper right, y to the upper left."""

    def __init__(self, path):
        header, grid, legend = open(path, encoding="utf-8").read().rstrip("\n").split("\n\n")
        self.name = os.path.basename(path)
        self.header = dict(line.split(": ", 1) for line in header.splitlines())
        things_by_letter = {}
        for line in legend.splitlines():
            letter, kind, *parameters = line.split()
            if kind not in PLACES | OBSTACLES | DECOR: sys.exit(f"{self.name}: unknown thing '{kind}'")
            things_by_letter[letter] = kind, dict(p.split("=") for p in parameters)
        self.rows = [line.split() for line in grid.splitlines()]
        self.first_grid_line = len(header.splitlines()) + 2  # its number in the file
        self.size = (len(self.rows) + 1) // 2
        self.things, self.ground, self.file_positions = {}, {}, {}
        for i, row in enumerate(self.rows):
            up = len(self.rows) - 1 - i
            expected_length = self.size - abs(up + 1 - self.size)
            if len(row) != expected_length: sys.exit(f"{self.name}: line {self.first_grid_line + i} has {len(row)} cells, not {expected_length}")
            for j, word in enumerate(row):
                right = 2 * j + 1 - len(row)
                position = (up + right) // 2, (up - right) // 2
                self.file_positions[position] = i, j
                if word in GROUND_CHARS: self.ground[position] = word
                elif word.isdigit(): self.things[position] = "level", {"number": int(word)}
                elif word in things_by_letter: self.things[position] = things_by_letter[word]
                else: sys.exit(f"{self.name}: '{word}' in line {self.first_grid_line + i} isn't in the legend")
        # The game only stores a map's things, so the map ends at the outermost ones.
        self.width, self.height = (max([3] + [position[i] + 1 for position in self.things]) for i in (0, 1))

    def kind(self, position): return self.things.get(position, ("lawn",))[0]

    def cells_with(self, kind):
        return {position: parameters for position, (thing, parameters) in self.things.items() if thing == kind}

    def levels(self):
        levels = sorted(self.cells_with("level").items(), key=lambda level: level[1]["number"])
        return {parameters["number"]: position for position, parameters in levels}

    def describe(self, cells):
        """What is on these cells, and where they are in the file."""
        return ", ".join(f"{self.kind(position)} in line {self.first_grid_line + self.file_positions[position][0]}, "
                         f"word {self.file_positions[position][1] + 1}" for position in sorted(cells))


class Cell:
    def __init__(self):
        self.is_open = self.is_reached = False
        self.claims = {}  # what the places around it ask for: LOCKED or OPENED
        self.own_claim = HIDDEN  # what the thing on it asks for
        self.shown_state = HIDDEN

    def state(self):
        claim = max(self.claims.values(), default=HIDDEN)
        if self.own_claim in PLACE_STATES: return self.own_claim
        if self.is_open or claim == OPENED and self.own_claim != BLOCKED: return OPENED
        if claim == LOCKED: return LOCKED
        return max(claim, UNLOCKABLE if self.is_reached else HIDDEN, self.own_claim)


class Garden:
    """A map in play. The game saves which places were `completed` and `reached`."""

    def __init__(self, map_, completed=(), reached=()):
        self.map, self.completed, self.reached = map_, set(completed), set(reached)
        self.cells = {(x, y): Cell() for x in range(map_.width) for y in range(map_.height)}
        self.changed_cells, self.unlockable_cells = deque(), deque()
        self.is_loaded = False
        for position in START_CELLS: self.set_inputs(position, is_open=True)
        self.update_queued_cells()
        for kind in "level", "gate", "ruin":
            for position in map_.cells_with(kind):
                if position in self.reached: self.apply_progress(position)
        self.update_queued_cells()
        self.is_loaded = True
        for position in map_.cells_with("portal"): self.complete_portal_if_seen(position)
        self.update_queued_cells()

    def complete(self, position):
        self.completed.add(position)
        self.apply_progress(position)
        self.update_queued_cells()

    def apply_progress(self, position):
        """Updates a cell after the player's progress there has changed."""
        if position in self.completed or self.map.kind(position) == "level": self.set_inputs(position, own_claim=self.thing_claim(position))

    def complete_portal_if_seen(self, position):
        """A portal is complete as soon as it is seen."""
        if self.cells[position].shown_state in REVEALED_STATES and position not in self.completed:
            self.completed.add(position)
            self.apply_progress(position)

    def thing_claim(self, position):
        """The state that the thing on a cell asks for."""
        kind = self.map.kind(position)
        if kind in OBSTACLES: return BLOCKED
        if kind not in PLACES: return HIDDEN
        return WAITING if position not in self.completed else GONE if kind == "gate" else DONE

    def set_inputs(self, position, **inputs):
        """Sets inputs of a cell, and queues it if that changes its state."""
        cell = self.cells[position]
        before = cell.state()
        for name, value in inputs.items(): setattr(cell, name, value)
        if cell.state() != before and position not in self.changed_cells:
            (self.unlockable_cells if cell.state() == UNLOCKABLE else self.changed_cells).append(position)

    def update_queued_cells(self):
        """Updates all queued cells, and lets the lawn grow only when nothing else is left to update.
        Otherwise the lawn could grow past a level before the level locks the cells around it."""
        while self.changed_cells or self.unlockable_cells: self.update_cell((self.changed_cells or self.unlockable_cells).popleft())

    def update_cell(self, position):
        cell = self.cells[position]
        if cell.state() != LOCKED: cell.own_claim = self.thing_claim(position)
        cell.shown_state = cell.state()
        if self.is_loaded and self.map.kind(position) == "portal": self.complete_portal_if_seen(position)
        state = cell.state()
        if state == OPENED:
            for neighbour in self.neighbours(position, EDGE_NEIGHBOURS):
                self.set_inputs(neighbour, is_reached=True, own_claim=self.thing_claim(neighbour))
        if state in PLACE_STATES:
            self.reached.add(position)
            claim = LOCKED if state == WAITING else OPENED
            for neighbour in self.neighbours(position, ALL_NEIGHBOURS):
                self.set_inputs(neighbour, claims={**self.cells[neighbour].claims, position: claim})
        if cell.state() == UNLOCKABLE: self.set_inputs(position, is_open=True)

    def neighbours(self, position, offsets):
        return [neighbour for neighbour in ((position[0] + x, position[1] + y) for x, y in offsets) if neighbour in self.cells]

    def shown_cells(self): return {position for position, cell in self.cells.items() if cell.shown_state in SHOWN_STATES}


def play(map_, gate_after, show=lambda *_: None):
    """Wins level after level. Once `gate_after` levels are won, also opens gate and ruin as soon as they
    appear. Returns the faults."""
    faults, garden, levels, seen_before = [], Garden(map_), map_.levels(), set()

    def inspect(when, won_count):
        nonlocal seen_before
        reached_levels = [number for number, position in levels.items() if position in garden.reached]
        if reached_levels != list(levels)[:won_count + 1]:
            faults.append(f"{when}: the levels {reached_levels} are open, not {list(levels)[:won_count + 1]}")
        for position, parameters in map_.cells_with("portal").items():
            if (position in garden.reached) != (won_count >= int(parameters["after"])):
                faults.append(f"{when}: the portal is {'open' if position in garden.reached else 'hidden'}")
        seen = garden.shown_cells()
        if seen_before - seen: faults.append(f"{when}: clouds come back over {map_.describe(seen_before - seen)}")
        # The game may be closed before it saves which places were just reached, so restart with the completed ones.
        after_restart = Garden(map_, garden.completed, garden.completed).shown_cells()
        if after_restart != seen: faults.append(f"{when}: looks different after a restart: {map_.describe(after_restart ^ seen)}")
        show(when, seen - seen_before)
        seen_before = seen

    inspect("at the start", 0)
    for won, position in levels.items():
        if position not in garden.reached: return faults + [f"level {won} is never reached"]
        garden.complete(position)
        inspect(f"after level {won}", won)
        for kind in ("gate", "ruin") if won >= gate_after else ():
            for place in map_.cells_with(kind):
                if place in garden.reached - garden.completed:
                    garden.complete(place)
                    inspect(f"{kind} opened", won)
    if gate_after <= len(levels):
        sky = {position for position, word in map_.ground.items() if word == "~"}
        if set(garden.cells) - sky - seen_before: faults.append(f"never seen: {map_.describe(set(garden.cells) - sky - seen_before)}")
        if sky & seen_before: faults.append(f"sky turns into lawn: {map_.describe(sky & seen_before)}")
    return faults


def check(map_, show=lambda *_: None):
    """All faults of a map."""
    faults, levels = [], map_.levels()
    if list(levels) != list(range(1, len(map_.cells_with("level")) + 1)): faults.append(f"the levels are numbered {list(levels)}")
    if len(map_.cells_with("portal")) != 1: faults.append("there must be one portal")
    outside = {position for position, word in map_.ground.items()
               if word != "~" and (position[0] >= map_.width or position[1] >= map_.height)}
    if outside: faults.append(f"the game cuts off {map_.describe(outside)}: put a thing at least as far out")
    places = [position for position, (kind, _) in map_.things.items() if kind in PLACES]
    faults += [f"too close together: {map_.describe((a, b))}" for a in places for b in places if a < b and max(abs(a[0] - b[0]), abs(a[1] - b[1])) < 2]
    for (x, y), (kind, _) in map_.things.items():
        behind = x + 1, y + 1
        if kind in TALL_THINGS and behind in map_.things and map_.kind(behind) not in TREES:
            faults.append(f"hidden behind the {kind}: {map_.describe([behind])}")
    if map_.header["walk"] == "linear":  # the camera goes from level to level, never to gate and ruin
        for x, y in [*map_.cells_with("gate"), *map_.cells_with("ruin")]:
            if all(abs((x - a) - (y - b)) > 5 or abs((x - a) + (y - b)) > 5 for a, b in levels.values()):
                faults.append(f"on no level's screen: {map_.describe([(x, y)])}")
    if not faults:
        for gate_after in [len(levels), *range(len(levels)), len(levels) + 1]:
            faults += play(map_, gate_after, show if gate_after == len(levels) else lambda *_: None)
    return list(dict.fromkeys(faults))


def report(map_):
    def show(when, new):
        things = [map_.things[position] for position in sorted(new) if position in map_.things]
        names = [f"LEVEL {parameters['number']}" if kind == "level" else kind.upper() for kind, parameters in things if kind in PLACES]
        others = [kind for kind, _ in things if kind not in PLACES]
        print(f"  {when:15}{len(new):3} cells: {', '.join(names + [f'{others.count(kind)} {kind}' for kind in dict.fromkeys(others)])}")

    print(f"{map_.name}: {map_.header['title']}")
    faults = check(map_, show)
    print("\n".join("  WRONG: " + fault for fault in faults) or "  Nothing is wrong, no matter when gate and ruin are opened.")
    return faults


def print_needed_obstacles(map_):
    """Draws each obstacle as # if the map needs it, otherwise as -. Then says what happens without each #."""
    rows, faults = [["."] * len(row) for row in map_.rows], []
    for position in [position for position, (kind, _) in map_.things.items() if kind in OBSTACLES]:
        name, thing = map_.describe([position]), map_.things.pop(position)
        new_faults = check(map_)
        map_.things[position] = thing
        i, j = map_.file_positions[position]
        rows[i][j] = "#" if new_faults else "-"
        if new_faults: faults.append(f"  without the {name}: {new_faults[0]}")
    for row in rows: print("  " * (map_.size - len(row)) + "   ".join(row))
    print("\n".join(faults))


if __name__ == "__main__":
    maps = [Map(path) for path in sys.argv[1:] if path != "--hedges"]
    if not maps: sys.exit(__doc__)
    if "--hedges" in sys.argv: sys.exit(any([print_needed_obstacles(map_) for map_ in maps]))
    sys.exit(any([report(map_) for map_ in maps]))
