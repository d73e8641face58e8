#!/usr/bin/env python3
"""Finds a way home with all the gold, and shows how careless players fare.

    solve.py assets/levels/*.txt                    one way for each level
    solve.py --after "dig down from 6,4" 06-*.txt   can all the gold still be had after these deeds?
    solve.py --bold ...                             the same for a very good jumper

Write deeds as the solver prints them, with "; " between them. The beginning of each is enough.

See moves.py for what the solver knows about the game, and what it leaves out.
"""
import random
import sys
from heapq import heappop, heappush

from level import AIR, BRITTLE, EARTH, Level
from moves import BOLD_REACH, REACH, MoveGenerator
from near_misses import find_near_misses

MAX_STATES = 150000  # searches give up after this many states of a level


class Solver(MoveGenerator):
    def region(self, state):
        """Where Pelko can get without changing the level. Returns (cells, moves_from, gold): the cells that
        he can reach and return from, the moves from every cell that he can reach, and all the gold that he can
        return with."""
        moves_from, origins_of, todo = {}, {}, [state.pelko]
        while todo:
            cell = todo.pop()
            if cell not in moves_from:
                is_final = (cell == self.level.exit or self.is_over_fragile_ground(state, cell)
                            or self.is_under_box(state, cell))
                moves_from[cell] = [] if is_final else self.moves(state._replace(pelko=cell))
                for to, _, _ in moves_from[cell]:
                    origins_of.setdefault(to, []).append(cell)
                    todo.append(to)
        cells, todo = set(), [state.pelko]
        while todo:
            cell = todo.pop()
            if cell not in cells:
                cells.add(cell)
                todo += origins_of.get(cell, [])
        gold = state.gold
        for cell in cells:
            for to, found_gold, _ in moves_from[cell]:
                gold |= found_gold if to in cells else 0
        return cells, moves_from, gold

    def take_gold_and_list_deeds(self, state):
        """Takes all the gold that `region` finds. Returns (state, gold_at_exit, deeds): the state after that,
        the gold he would bring home by each way into the exit, and what he can do next, including leaps with
        no way back."""
        cells, moves_from, gold = self.region(state)
        # Put him on the region's lowest cell, so that states are equal wherever in the region he stands.
        state = state._replace(gold=gold, pelko=min(cells))
        if state.pelko == self.level.exit:
            return state, [gold], []
        gold_at_exit, deeds = [], []
        for cell in cells:
            here = state._replace(pelko=cell)
            deeds += self.deeds(here)
            for to, found_gold, seconds in moves_from[cell]:
                if to == self.level.exit:
                    gold_at_exit.append(gold | found_gold)
                elif to not in cells:
                    deeds.append((f"leap from {self.coordinates(cell)} to {self.coordinates(to)}",
                                  here._replace(pelko=to, gold=gold | found_gold), seconds))
        return state, gold_at_exit, deeds

    def find_way(self, wanted_gold, start=None):
        """Deeds that bring the wanted gold home; None if there is no way, or if the search gives up."""
        todo, seen = [(0, 0, start or self.start_state, ())], set()
        while todo and len(seen) < MAX_STATES:
            _, _, state, way = heappop(todo)
            state, gold_at_exit, deeds = self.take_gold_and_list_deeds(state)
            if state in seen:
                continue
            seen.add(state)
            if any(gold & wanted_gold == wanted_gold for gold in gold_at_exit):
                return self.unroll(way)
            if not self.is_hopeless(state, wanted_gold):
                for description, to, seconds in deeds:
                    missing = bin(wanted_gold & ~to.gold).count("1")
                    cost = 4 * missing + bin(to.gone_cells).count("1") + seconds + 0.5 * self.distance_home(to.pelko)
                    heappush(todo, (cost, len(seen) + len(todo), to, (way, description)))
        return None

    def distance_home(self, cell):
        exit_cell = self.level.exit
        return abs(cell % self.width - exit_cell % self.width) + abs(cell // self.width - exit_cell // self.width)

    @staticmethod
    def unroll(way):
        deeds = []
        while way:
            way, description = way
            deeds.append(description)
        return deeds[::-1]

    def is_hopeless(self, state, wanted_gold):
        """Whether some wanted gold is out of reach for good, even for the best players. They can only stand on
        ground that is still there, as destroyed earth never comes back."""
        if any(box.kind.startswith("trampoline") for box in state.boxes):
            return False

        def is_passable(cell):
            return (0 <= cell < len(self.level.tiles)
                    and (self.tile(state, cell) in (AIR, EARTH, BRITTLE) or cell in self.fragile_ground))

        seen, todo = set(), [state.pelko]
        while todo:
            cell = todo.pop()
            if cell in seen:
                continue
            seen.add(cell)
            todo += filter(is_passable, (cell - 1, cell + 1, cell - self.width))
            could_stand_on_box = state.boxes and self.is_ground(state, cell - 2 * self.width)  # if he pushes one there
            if could_stand_on_box or self.is_ground(state, cell - self.width):
                for dx in (-1, 1):
                    for across in range(BOLD_REACH[1] + 1):
                        if not is_passable(cell + self.width + dx * across):
                            break
                        todo.append(cell + self.width + dx * across)
        return any(bit & wanted_gold & ~state.gold and cell not in seen for cell, bit in self.gold_bits.items())

    def successors(self, state):
        """All states one deed or one move further: (state, seconds)."""
        successors = [(to, seconds) for _, to, seconds in self.deeds(state)]
        if not self.is_over_fragile_ground(state, state.pelko):
            successors += [(state._replace(pelko=to, gold=state.gold | gold), seconds)
                           for to, gold, seconds in self.moves(state)]
        return successors

    def fastest_run_home(self):
        """(seconds, amount of gold) of a player who just wants to get home; None if there is no way, or if
        the search gives up."""
        todo, seen = [(0.0, 0, self.start_state)], set()
        while todo:
            time, _, current = heappop(todo)
            if current.pelko == self.level.exit:
                return time, bin(current.gold & self.all_gold).count("1")
            key = current._replace(gold=0)
            if key in seen or len(seen) > MAX_STATES:
                continue
            seen.add(key)
            for to, seconds in self.successors(current):
                heappush(todo, (time + seconds, len(seen) + len(todo), to))
        return None

    # Players who don't think

    def play_carelessly(self, rng):
        """How much gold a player collects if he always runs to whichever gold seems nearest."""
        state = self.start_state._replace(gold=self.all_gold_and_pieces & ~self.all_gold)
        while state and state.pelko != self.level.exit:
            last_state, state = state, self.run_to_nearest_gold(state, rng)
        return bin((state or last_state).gold & self.all_gold).count("1")

    def run_to_nearest_gold(self, state, rng, max_states=3000):
        todo, seen = [(0, 0, state)], set()
        while todo and len(seen) < max_states:
            time, _, current = heappop(todo)
            if current in seen:
                continue
            seen.add(current)
            if current.gold != state.gold or (current.gold == self.all_gold_and_pieces
                                              and current.pelko == self.level.exit):
                return current
            if current.pelko == self.level.exit:
                continue
            for to, seconds in self.successors(current):
                heappush(todo, (time + seconds * rng.uniform(0.7, 1.4), len(seen) + len(todo), to))
        return None

    def find_clumsy_dead_end(self, rng):
        """Does random things, as a clumsy player would. Returns these deeds if he can't get home after them,
        otherwise None."""
        state, deeds_done = self.start_state, []
        for _ in range(rng.randint(1, 14)):
            deeds = [deed for deed in self.take_gold_and_list_deeds(state)[2] if deed[1].pelko != self.level.exit]
            if deeds:
                description, state, _ = rng.choice(deeds)
                deeds_done.append(description)
        return deeds_done if self.find_way(0, state) is None else None

    def replay(self, deeds):
        """The state after these deeds. Gold that he could have taken between them is still there."""
        state = self.start_state
        for deed in deeds:
            with_region_gold, _, possible_deeds = self.take_gold_and_list_deeds(state)
            states = [to for description, to, _ in possible_deeds if description.startswith(deed)]
            if not states:
                descriptions = sorted({description for description, _, _ in possible_deeds})
                sys.exit(f"Not possible: {deed}. Possible:\n" + "\n".join(descriptions))
            state = states[0]._replace(gold=state.gold | states[0].gold & ~with_region_gold.gold)
        return state


def report(level):
    solver = Solver(level)
    way = solver.find_way(solver.all_gold)
    print(f"{level.name}: {level.width} x {level.height}, {len(level.gold)} gold")
    print("  way:", "NONE FOUND" if way is None else "; ".join(way) or "just run")
    if level.piece_names:
        is_possible = solver.find_way(solver.all_gold_and_pieces) is not None
        print(f"  {' and '.join(level.piece_names)} in the same run:", "yes" if is_possible else "no")
    fastest_run = solver.fastest_run_home()
    print("  in a hurry:",
          "too many ways to count" if fastest_run is None else f"{fastest_run[0]:.0f} s, {fastest_run[1]} gold")
    for start, to, missing in find_near_misses(solver):
        print(f"  looks reachable: {solver.coordinates(to)} from {solver.coordinates(start)}, "
              f"but misses by {missing:.1f}")
    runs = sorted(solver.play_carelessly(random.Random(i)) for i in range(20))
    print("  gold of 20 careless players:", *runs)
    stuck = [deeds for deeds in (solver.find_clumsy_dead_end(random.Random(i)) for i in range(40)) if deeds]
    print("  40 clumsy players:", f"STUCK after {'; '.join(min(stuck, key=len))}" if stuck else "all get home")


def main(arguments):
    if arguments[0] == "--bold":
        REACH.update(BOLD_REACH)
        arguments = arguments[1:]
    if arguments[0] == "--after":
        solver = Solver(Level(arguments[2]))
        way = solver.find_way(solver.all_gold, solver.replay(arguments[1].split("; ")))
        print("some gold is lost" if way is None else "all gold can still be had: " + "; ".join(way))
    else:
        for path in arguments:
            report(Level(path))


if __name__ == "__main__":
    main(sys.argv[1:])
