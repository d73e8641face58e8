"""What Pelko can do in a level, simplified for solve.py.

Pelko moves cell by cell. Only timed switches, rhinos and drop spikes limit his time: platforms wait for him,
fading ones stay until he decides to fall, and timed spikes never come out. He walks on ice as on stone. Only
spikes and deep falls hurt him, and he always runs clear of drop spikes. Enemies do just a few things: a rhino
charges, breaks a tile and presses buttons; a path enemy's head carries him once; drop spikes, and the seeds
of spitters, set off dynamite.
"""
import json
import re
import sys
from heapq import heappop, heappush
from pathlib import Path
from typing import NamedTuple

from level import AIR, BRITTLE, BURIED_THINGS, COLOR_NAMES, WHEELED_THINGS, EARTH, THIN_FLOORS

# How many cells sideways Pelko gets in a jump. The key is the row in which he lands: 1 is one row above the
# start, -1 one below.
REACH = {1: 2, 0: 3, -1: 3, -2: 4, -3: 4, -4: 5}
BOLD_REACH = {1: 3, 0: 4, -1: 4, -2: 5, -3: 5, -4: 5}  # for a very good jumper
TRAMPOLINE_REACH = {3: 2, 2: 3, 1: 3, 0: 4, -1: 4, -2: 5, -3: 5, -4: 5}  # from a trampoline
DEEPEST_FALL = 4  # rows; a deeper fall may hurt
RHINO_SIGHT = 10  # cells
SECONDS = {"step": 0.3, "cell in the air": 0.17, "jump": 0.45, "push": 0.6, "pull": 0.4}


def read_settings(name):
    """Reads settings of the game, in which whole lines may be comments."""
    text = (Path(__file__).resolve().parents[2] / "assets" / f"{name}.json").read_text(encoding="utf-8")
    return json.loads(re.sub(r"^\s*//.*$", "", text, flags=re.MULTILINE))


DIGGING = read_settings("Settings/Quarro.DigSettings")
SECONDS["dig down"] = DIGGING["DigPreparationDelay"] + 1 / DIGGING["DigVelocity"]
SECONDS["dig aside"] = DIGGING["SidePreparationDelay"] + 1 / DIGGING["DigVelocity"]


class Box(NamedTuple):
    """A box, a ball, a cart or anything else that Pelko can push once it is loose."""
    cell: int
    kind: str
    is_loose: bool  # can move: on wheels, or no longer buried


class LevelState(NamedTuple):
    """The state of a level at one moment. Sets are stored as the bits of a number."""
    pelko: int
    gone_cells: int  # cells of destroyed tiles, fallen drop spikes and burst path enemies
    gold: int  # the gold and pieces he has; `MoveGenerator.gold_bits` says which bit is which
    pulled_colors: int  # colours whose levers were pulled an odd number of times
    boxes: tuple
    rhinos: tuple


class MoveGenerator:
    """Works out what Pelko can do in any state (`LevelState`) of a level."""

    def __init__(self, level):
        self.level, self.width = level, level.width  # `cell + self.width` is the cell above
        self.gold_bits = {cell: 1 << i for i, cell in enumerate(level.gold + level.pieces)}
        self.all_gold = (1 << len(level.gold)) - 1
        self.all_gold_and_pieces = (1 << len(self.gold_bits)) - 1
        self.levers, self.timed_switches, self.buttons = {}, {}, {}
        self.thin_floors, self.fading_platforms, self.ledges, self.belts, self.ice = set(), set(), set(), set(), set()
        self.stone_ledges = set()  # can't be jumped through from below
        self.half_tiles = set()  # no box can get onto them, but Pelko can stand on them and push
        self.fragile_ground = {}  # cells that carry him only once -> the cell whose bit in `gone_cells` is then set
        self.platforms, self.drop_spikes, self.spitters = [], [], []
        boxes, rhinos = [], []
        for kind, parameters, cell in level.things:
            color = COLOR_NAMES.index(parameters.get("colour", "sky"))
            if kind == "lever":
                self.levers[cell] = color
            elif kind == "timed-switch":
                self.timed_switches[cell] = color, float(parameters["seconds"])
            elif kind == "button":
                self.buttons[cell] = color
            elif kind == "breakable":
                self.fragile_ground[cell] = cell
            elif kind == "path-enemy" and "armored" not in parameters:
                self.fragile_ground |= dict.fromkeys(self._path_cells(cell, parameters["path"]), cell)
            elif kind == "platform":
                self.platforms.append(self._path_cells(cell, parameters["path"], 2))
            elif kind in THIN_FLOORS:
                self.thin_floors.add(cell)
                if kind == "fading-platform":
                    self.fading_platforms.add(cell)
                elif kind in ("ledge", "stone-ledge", "one-way"):
                    self.ledges.add(cell)
                    if kind == "stone-ledge":
                        self.stone_ledges.add(cell)
            elif kind == "belt":
                self.belts.add(cell)
            elif kind == "ice":
                self.ice.add(cell)
            elif kind in ("half-tile", "half-button"):
                self.half_tiles.add(cell)
                if kind == "half-button":
                    self.buttons[cell] = color
            elif kind == "drop-spike":
                self.drop_spikes.append(cell)
            elif kind == "spitter":
                self.spitters.append((cell, color, -1 if parameters.get("looks") == "left" else 1))
            elif kind in BURIED_THINGS | WHEELED_THINGS:
                # A box in a doorway isn't buried.
                boxes.append(Box(cell, kind, kind in WHEELED_THINGS or level.tiles[cell] != EARTH))
            elif kind == "rhino":
                rhinos.append(cell)
        self.start_state = LevelState(level.start, 0, 0, 0, tuple(boxes), tuple(rhinos))
        while not self.is_ground(self.start_state, self.start_state.pelko - self.width):
            self.start_state = self.start_state._replace(pelko=self.start_state.pelko - self.width)
        self._moves_by_state = {}
        self.start_state = self.settle(self.start_state)  # boxes over air fall at once

    def _path_cells(self, cell, path, cells_wide=1):
        """All cells along a path that are covered by something `cells_wide` cells wide. The path's points are
        relative to `cell`."""
        points = [tuple(map(float, point.split(","))) for point in path.split(";")]
        cells = set()
        for (x, y), (to_x, to_y) in zip(points, points[1:] or points):
            steps = max(int(abs(to_x - x)), int(abs(to_y - y)), 1)
            cells |= {cell + offset + round(x + (to_x - x) * i / steps) + self.width * round(y + (to_y - y) * i / steps)
                      for i in range(steps + 1) for offset in range(cells_wide)}
        if any(self.level.tiles[on_path] not in (AIR, EARTH) for on_path in cells):
            sys.exit(f"{self.level.name}: the path that starts at {self.coordinates(cell)} runs into a tile")
        return cells

    def coordinates(self, cell):
        return f"{cell % self.width},{cell // self.width}"

    # The state of cells

    def tile(self, state, cell):
        return AIR if state.gone_cells >> cell & 1 else self.level.tiles[cell]

    def is_shut(self, state, cell):
        if cell not in self.level.doors or cell == state.pelko or any(box.cell == cell for box in state.boxes):
            return False  # a door waits for whatever stands in it
        color, starts_open = self.level.doors[cell]
        occupied_cells = state.rhinos + tuple(box.cell for box in state.boxes if box.is_loose) + (state.pelko,)
        is_pressed = any(self.buttons.get(occupied) == color for occupied in occupied_cells)
        return not starts_open ^ bool(state.pulled_colors >> color & 1) ^ is_pressed

    def is_solid(self, state, cell):
        return (not 0 <= cell < len(self.level.tiles) or self.tile(state, cell) != AIR or self.is_shut(state, cell)
                or cell in state.rhinos or any(box.cell == cell for box in state.boxes))

    def is_ground(self, state, cell):
        return ((self.is_solid(state, cell) or cell in self.thin_floors or cell + self.width in self.half_tiles
                 or self.is_fragile_ground(state, cell)
                 or any(cell in cells for cells in self.platform_cells(state)))
                and cell not in state.rhinos)

    def platform_cells(self, state):
        """The cells of its path that each platform can reach. While some of them are filled with earth, it
        only reaches those in the row below the lowest earth."""
        for cells in self.platforms:
            earth = [cell // self.width for cell in cells if self.tile(state, cell) != AIR]
            yield {cell for cell in cells if cell // self.width == min(earth) - 1} if earth else cells

    def is_free(self, state, cell):
        return not self.is_solid(state, cell) and cell not in self.level.spikes

    def is_under_box(self, state, cell):
        """Whether a box rests on Pelko's head in this cell, so that it falls as soon as he leaves."""
        return (any(box.is_loose and box.cell - self.width == cell for box in state.boxes)
                and not self.is_ground(state, cell))

    def is_fragile_ground(self, state, cell):
        return cell in self.fragile_ground and not state.gone_cells >> self.fragile_ground[cell] & 1

    def is_over_fragile_ground(self, state, cell):
        """Whether the ground below this cell gives way as soon as somebody stands on it."""
        return self.is_fragile_ground(state, cell - self.width)

    def drop_spikes_above(self, state, cell):
        """The drop spikes that would see Pelko in this cell."""
        return [spike for spike in self.drop_spikes
                if spike % self.width == cell % self.width and spike > cell and not state.gone_cells >> spike & 1
                and not any(self.is_solid(state, between) for between in range(cell + self.width, spike, self.width))]

    # Moves that only change where Pelko is

    def moves(self, state):
        """All cells he can get to in one step, jump, fall or ride: (cell, gold on the way, seconds)."""
        key = state._replace(gold=0)
        if key not in self._moves_by_state:
            landings = {}
            reach = TRAMPOLINE_REACH if self.is_on_trampoline(state) else REACH
            for dx in (-1, 1):
                if self.is_free_beside(state, state.pelko, dx):
                    self.add_landings(state, landings, set(), dx, state.pelko + dx, 1, 0, 0, SECONDS["step"], None)
                cell, gold = state.pelko, 0
                for rise in range(1, max(reach) + 1):
                    cell += self.width
                    if not self.is_free(state, cell) or cell - self.width in self.stone_ledges:
                        break
                    self.add_landings(state, landings, set(), dx, cell, 0, rise, gold, rise * SECONDS["jump"], reach)
                    gold |= self.gold_bits.get(cell, 0) & self.all_gold
            for cells in self.platform_cells(state):
                if state.pelko - self.width in cells:
                    ride = {below + self.width for below in cells} - {state.pelko}
                    landings |= {(to, self.gold_bits.get(to, 0)): 4 for to in ride if self.is_free(state, to)}
            self._moves_by_state[key] = [(cell, gold, seconds) for (cell, gold), seconds in landings.items()]
        return self._moves_by_state[key]

    def is_on_trampoline(self, state):
        return any(box.cell == state.pelko - self.width and box.is_loose and box.kind.startswith("trampoline")
                   for box in state.boxes)

    def is_free_beside(self, state, cell, dx):
        return (cell + dx) // self.width == cell // self.width and self.is_free(state, cell + dx)

    def add_landings(self, state, landings, seen, dx, cell, across, rise, gold, seconds, reach):
        """Adds to `landings` all cells where Pelko can land from here. He is in the air, `across` columns and
        `rise` rows from where he left the ground. `reach` is how far he gets, as in REACH; None if he didn't
        jump."""
        gold |= self.gold_bits.get(cell, 0) & self.all_gold
        if (cell, across, gold) in seen or self.drop_spikes_above(state, cell):
            return
        seen.add((cell, across, gold))
        can_land = self.is_ground(state, cell - self.width)
        if can_land or cell == self.level.exit:
            key = cell, gold | self.gold_bits.get(cell, 0)  # unlike gold, pieces can't be taken in flight
            landings[key] = min(seconds, landings.get(key, seconds))
        if cell == self.level.exit:
            return
        seconds += SECONDS["cell in the air"]
        if not can_land and rise > -DEEPEST_FALL and self.is_free(state, cell - self.width):
            self.add_landings(state, landings, seen, dx, cell - self.width, across, rise - 1, gold, seconds, reach)
        farthest = reach[rise] if reach else 1 if rise == 0 else min(1 - rise, 3)
        if across < farthest and (not can_land or rise > 0) and self.is_free_beside(state, cell, dx):
            self.add_landings(state, landings, seen, dx, cell + dx, across + 1, rise, gold, seconds, reach)

    def reachable_within(self, state, seconds, can_dig=False):
        """The states that he can reach in this many seconds, each (state, seconds). He only moves,
        and digs if `can_dig` is true."""
        reached, todo = {}, [(0.0, state)]
        while todo:
            time, current = heappop(todo)
            if current in reached:
                continue
            reached[current] = time
            if current.pelko == self.level.exit:
                continue
            steps = [(current._replace(pelko=to, gold=current.gold | gold), cost)
                     for to, gold, cost in self.moves(current)]
            for offset in (-self.width, -1, 1) if can_dig else ():
                steps += [(to, cost) for _, to, cost in self.dig("dig", current, current.pelko + offset)]
            for to, cost in steps:
                if time + cost <= seconds:
                    heappush(todo, (time + cost, to))
        return list(reached.items())

    # Deeds: moves that change the level. Each is (description, new state, seconds).

    def deeds(self, state):
        position = self.coordinates(state.pelko)
        if self.is_over_fragile_ground(state, state.pelko):
            gone_cells = state.gone_cells | 1 << self.fragile_ground[state.pelko - self.width]
            return [(f"hurry on from {position} to {self.coordinates(to)}",
                     state._replace(pelko=to, gold=state.gold | gold, gone_cells=gone_cells), seconds)
                    for to, gold, seconds in self.moves(state._replace(gone_cells=gone_cells)) if to != state.pelko] \
                + self.finish_deed(f"wait at {position} till it breaks", state._replace(gone_cells=gone_cells), 1)
        if self.is_under_box(state, state.pelko):
            return [(f"step out from under the box to {self.coordinates(to)}",
                     self.settle(state._replace(pelko=to, gold=state.gold | gold)), seconds)
                    for to, gold, seconds in self.moves(state)]
        deeds = []
        for direction, step in (("down", -self.width), ("left", -1), ("right", 1)):
            deeds += self.dig(f"dig {direction} from {position}", state, state.pelko + step)
            if direction != "down":
                deeds += self.push(f"push {direction} from {position}", state, step)
        if state.pelko in self.levers:
            pulled_colors = state.pulled_colors ^ 1 << self.levers[state.pelko]
            deeds += self.finish_deed(f"pull the lever at {position}", state._replace(pulled_colors=pulled_colors),
                                      SECONDS["pull"])
        if state.pelko in self.buttons:
            while_pressed = self.settle(state)
            if while_pressed != state:
                deeds.append((f"stand on the plate at {position}", while_pressed, 1))
        if state.pelko in self.timed_switches:
            color, time_limit = self.timed_switches[state.pelko]
            while_switched = state._replace(pulled_colors=state.pulled_colors ^ 1 << color)
            deeds += [(f"run from the timed switch at {position} to {self.coordinates(to.pelko)}",
                       self.settle(to._replace(pulled_colors=state.pulled_colors)), seconds)
                      for to, seconds in self.reachable_within(while_switched, time_limit, can_dig=True)
                      if to.pelko != self.level.exit and to.pelko not in self.level.doors]
        if state.pelko - self.width in self.fading_platforms:
            under_platform = state._replace(pelko=state.pelko - self.width)
            deeds += self.finish_deed(f"fall at {position} when the stone fades", under_platform, 3)
        for i in range(len(state.rhinos)):
            deeds += self.lure_rhino(state, i)
        for spike in self.drop_spikes:
            deeds += self.lure_drop_spike(state, spike)
        return deeds

    def dig(self, description, state, cell):
        has_box = any(box.cell == cell for box in state.boxes)
        ground = state.pelko - self.width
        is_firm = self.tile(state, ground) != AIR or ground in self.fading_platforms | self.ledges
        can_dig = is_firm and ground not in self.belts
        if has_box or not can_dig or self.tile(state, cell) != EARTH:
            return []
        seconds = SECONDS["dig down" if cell == ground else "dig aside"]
        after = state._replace(pelko=cell, gone_cells=state.gone_cells | 1 << cell)
        return self.finish_deed(description, after, seconds)

    def push(self, description, state, dx):
        """Pushes the box in front of him, and any boxes in front of that."""
        row, cell = [], state.pelko + dx
        while found := [box for box in state.boxes if box.is_loose and box.cell == cell]:
            row += found
            cell += dx
        if not row or not self.is_free_beside(state, cell - dx, dx) or cell in self.half_tiles | {self.level.exit}:
            return []
        after = state._replace(pelko=state.pelko + dx)
        for box in reversed(row):
            other_boxes = tuple(other for other in after.boxes if other != box)
            to = box.cell + dx
            if to - self.width in self.half_tiles and self.is_free_beside(after, to, dx):
                to += dx  # it slides off the half tile below
            to = self.find_resting_cell(state._replace(boxes=after.boxes), box.kind, to, dx)
            after = after._replace(boxes=other_boxes + (box._replace(cell=to),))
        return self.finish_deed(description, self.settle(after), SECONDS["push"])

    def find_resting_cell(self, state, kind, cell, dx):
        """Where something pushed comes to rest. It slides on over belts and ice, and over boxes, as a box may
        fill a gap in a belt or in ice. A ball rolls and falls until something stops it. Nothing gets onto
        half a tile."""
        slippery_cells = self.belts | self.ice | {box.cell for box in state.boxes}
        if (kind in WHEELED_THINGS and not self.is_ground(state, cell - self.width)
                and self.is_free_beside(state, cell, dx)):
            return cell + dx  # it flies one cell past the edge
        if kind == "ball" and not self.is_ground(state, cell - self.width):
            return self.find_resting_cell(state, kind, cell - self.width, dx)
        if (self.is_ground(state, cell - self.width) and (kind == "ball" or cell - self.width in slippery_cells)
                and self.is_free_beside(state, cell, dx)
                and cell + dx not in self.half_tiles | {state.pelko, self.level.exit}):
            return self.find_resting_cell(state, kind, cell + dx, dx)
        return cell

    def finish_deed(self, description, state, seconds):
        """Lets Pelko fall to the ground at the end of a deed. Returns a list with that deed, or an empty list
        if the fall hurts him."""
        cell, gold = state.pelko, state.gold | self.gold_bits.get(state.pelko, 0)
        while cell != self.level.exit and not self.is_ground(state, cell - self.width):
            cell -= self.width
            gold |= self.gold_bits.get(cell, 0) & self.all_gold
        if state.pelko - cell > DEEPEST_FALL * self.width or cell in self.level.spikes:
            return []
        # Any drop spikes that see him there come down, but miss him.
        gone_cells = state.gone_cells | sum(1 << spike for spike in self.drop_spikes_above(state, cell))
        gold |= self.gold_bits.get(cell, 0)
        return [(description, self.settle(state._replace(pelko=cell, gold=gold, gone_cells=gone_cells)), seconds)]

    def settle(self, state):
        """Lets boxes without ground fall. Dynamite blows up after falling two cells or more, or if
        a spitter hits it."""
        for cell, color, dx in self.spitters:
            while state.pulled_colors >> color & 1 and self.is_free(state, cell + dx):
                cell += dx
            for box in state.boxes:
                if box.cell == cell + dx and box.kind.startswith("dynamite") and state.pulled_colors >> color & 1:
                    other_boxes = tuple(other for other in state.boxes if other != box)
                    return self.settle(self.blow_up(state._replace(boxes=other_boxes), box.cell))
        for i, box in enumerate(state.boxes):
            if not box.is_loose and self.tile(state, box.cell - self.width) == AIR:
                boxes = state.boxes[:i] + (box._replace(is_loose=True),) + state.boxes[i + 1:]
                return self.settle(state._replace(gone_cells=state.gone_cells | 1 << box.cell, boxes=boxes))
            to = box.cell
            while box.is_loose and to - self.width != state.pelko and not self.is_ground(state, to - self.width):
                to -= self.width
            if to != box.cell:
                other_boxes = state.boxes[:i] + state.boxes[i + 1:]
                if box.kind.startswith("dynamite") and box.cell - to >= 2 * self.width:
                    return self.settle(self.blow_up(state._replace(boxes=other_boxes), to))
                return self.settle(state._replace(boxes=other_boxes + (box._replace(cell=to),)))
        return state

    def blow_up(self, state, cell):
        gone_cells = state.gone_cells
        for neighbour in (cell, cell - 1, cell + 1, cell - self.width, cell + self.width):
            if self.tile(state, neighbour) in (EARTH, BRITTLE):
                gone_cells |= 1 << neighbour
        blast_cells = {cell + x + y * self.width for x in (-1, 0, 1) for y in (-1, 0, 1)}
        hit = [box for box in state.boxes if box.cell in blast_cells]
        state = state._replace(gone_cells=gone_cells, boxes=tuple(box for box in state.boxes if box not in hit))
        for box in hit:
            if box.kind.startswith("dynamite"):
                state = self.blow_up(state, box.cell)
        return state

    def lure_rhino(self, state, index):
        """Pelko lets a rhino see him, then leaves its row in time. The rhino runs until it hits something."""
        rhino, dx = state.rhinos[index], 1 if state.pelko > state.rhinos[index] else -1
        distance = abs(rhino - state.pelko)
        between = range(rhino + dx, state.pelko, dx)
        if (rhino // self.width != state.pelko // self.width or distance > RHINO_SIGHT
                or any(self.is_solid(state, cell) for cell in between)):
            return []
        deeds = []
        for to, seconds in self.reachable_within(state, 0.6 + (distance - 1) / 2):
            if to.pelko // self.width != rhino // self.width and to.pelko != self.level.exit:
                without_rhinos, cell = to._replace(rhinos=()), rhino
                while not self.is_solid(without_rhinos, cell + dx):
                    cell += dx
                    while not self.is_solid(without_rhinos, cell - self.width):
                        cell -= self.width
                breaks_tile = self.tile(to, cell + dx) in (EARTH, BRITTLE)
                rhinos = state.rhinos[:index] + (cell,) + state.rhinos[index + 1:]
                after = to._replace(gone_cells=to.gone_cells | breaks_tile << cell + dx, rhinos=rhinos)
                deeds.append((f"wake the rhino from {self.coordinates(state.pelko)}, "
                              f"hop to {self.coordinates(to.pelko)}", self.settle(after), seconds + 2))
        return deeds

    def lure_drop_spike(self, state, spike):
        """Pelko runs below a drop spike, which then falls onto the first solid thing below it."""
        after = state._replace(gone_cells=state.gone_cells | 1 << spike)
        reached_states = self.reachable_within(after, 0.8) if not state.gone_cells >> spike & 1 else []
        if not any(spike in self.drop_spikes_above(state, to.pelko) for to, _ in reached_states):
            return []
        hit = spike - self.width
        while not self.is_solid(state, hit):
            hit -= self.width
        return self.drop_spike_deeds(f"lure the drop spike at {self.coordinates(spike)}", reached_states, hit)

    def drop_spike_deeds(self, description, states, hit):
        """The deeds that end with a drop spike hitting the cell `hit`. `states` lists the states in which
        Pelko can wait for the hit, each (state, seconds). If the spike hits dynamite, there is one deed for
        each place where he is safe from the explosion. If there is no dynamite or no safe place, there is
        only one deed, for the first of `states`, and nothing explodes."""
        deeds = []
        for state, seconds in states:
            x = abs(state.pelko % self.width - hit % self.width)
            y = abs(state.pelko // self.width - hit // self.width)
            dynamite = [box for box in state.boxes if box.cell == hit and box.kind.startswith("dynamite")]
            if dynamite and max(x, y) > 1 and state.pelko != self.level.exit:
                other_boxes = tuple(box for box in state.boxes if box not in dynamite)
                after = self.settle(self.blow_up(state._replace(boxes=other_boxes), hit))
                deeds.append((f"{description}, wait at {self.coordinates(state.pelko)}", after, seconds + 1))
        return deeds or [(description, state, seconds) for state, seconds in states[:1]]
