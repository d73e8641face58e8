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

from level import AIR, BRITTLE, SOIL, Level
from moves import BOLD_REACH, REACH, Moves
from near import near_misses

TOO_MANY = 150000  # searches give up after this many states of a level


class Solver(Moves):
    def region(self, world):
        """Where Pelko can get without changing the level. Returns (cells, ahead, gold): the cells that he can
        reach and return from, the moves from every cell that he can reach, and all the gold that he can
        return with."""
        ahead, behind, todo = {}, {}, [world.pelko]
        while todo:
            cell = todo.pop()
            if cell not in ahead:
                stays = cell == self.level.exit or self.ground_breaks(world, cell) or self.is_under_box(world, cell)
                ahead[cell] = [] if stays else self.moves(world._replace(pelko=cell))
                for to, _, _ in ahead[cell]:
                    behind.setdefault(to, []).append(cell)
                    todo.append(to)
        cells, todo = set(), [world.pelko]
        while todo:
            cell = todo.pop()
            if cell not in cells:
                cells.add(cell)
                todo += behind.get(cell, [])
        gold = world.gold
        for cell in cells:
            for to, found, _ in ahead[cell]:
                gold |= found if to in cells else 0
        return cells, ahead, gold

    def expand(self, world):
        """First takes all the gold of `region`. Returns (the world after that, his gold for each way to the
        exit, all deeds he can do next, including leaps from which he can't return)."""
        cells, ahead, gold = self.region(world)
        # Put him on the region's lowest cell, so that worlds are equal wherever in the region he stands.
        world = world._replace(gold=gold, pelko=min(cells))
        if world.pelko == self.level.exit:
            return world, [gold], []
        home, deeds = [], []
        for cell in cells:
            here = world._replace(pelko=cell)
            deeds += self.deeds(here)
            for to, found, seconds in ahead[cell]:
                if to == self.level.exit:
                    home.append(gold | found)
                elif to not in cells:
                    deeds.append((f"leap from {self.name(cell)} to {self.name(to)}",
                                  here._replace(pelko=to, gold=gold | found), seconds))
        return world, home, deeds

    def find_way(self, wanted, start=None):
        """Deeds that bring the wanted gold home; None if there is no way, or if the search gives up."""
        todo, seen = [(0, 0, start or self.start, ())], set()
        while todo and len(seen) < TOO_MANY:
            _, _, world, way = heappop(todo)
            world, home, deeds = self.expand(world)
            if world in seen:
                continue
            seen.add(world)
            if any(gold & wanted == wanted for gold in home):
                return self.unroll(way)
            if not self.is_hopeless(world, wanted):
                for what, to, seconds in deeds:
                    missing = bin(wanted & ~to.gold).count("1")
                    cost = 4 * missing + bin(to.gone).count("1") + seconds + 0.5 * self.way_home(to.pelko)
                    heappush(todo, (cost, len(seen) + len(todo), to, (way, what)))
        return None

    def way_home(self, cell):
        home = self.level.exit
        return abs(cell % self.width - home % self.width) + abs(cell // self.width - home // self.width)

    @staticmethod
    def unroll(way):
        deeds = []
        while way:
            way, what = way
            deeds.append(what)
        return deeds[::-1]

    def is_hopeless(self, world, wanted):
        """Whether some wanted gold is out of reach for good, even for the best players: they can only climb
        on what is still there, as destroyed earth never comes back."""
        if any(box.kind.startswith("trampoline") for box in world.boxes):
            return False

        def is_passable(cell):
            return (0 <= cell < len(self.level.tile)
                    and (self.tile(world, cell) in (AIR, SOIL, BRITTLE) or cell in self.single_use))

        seen, todo = set(), [world.pelko]
        while todo:
            cell = todo.pop()
            if cell in seen:
                continue
            seen.add(cell)
            todo += filter(is_passable, (cell - 1, cell + 1, cell - self.width))
            on_box = world.boxes and self.carries(world, cell - 2 * self.width)  # if he pushes one there
            if on_box or self.carries(world, cell - self.width):
                for side in (-1, 1):
                    for across in range(BOLD_REACH[1] + 1):
                        if not is_passable(cell + self.width + side * across):
                            break
                        todo.append(cell + self.width + side * across)
        return any(bit & wanted & ~world.gold and cell not in seen for cell, bit in self.gold_bits.items())

    def steps(self, world):
        """All worlds one deed or one move further: (world, seconds)."""
        steps = [(to, seconds) for _, to, seconds in self.deeds(world)]
        if not self.ground_breaks(world, world.pelko):
            steps += [(world._replace(pelko=to, gold=world.gold | gold), seconds)
                      for to, gold, seconds in self.moves(world)]
        return steps

    def hurry(self):
        """(seconds, amount of gold) of a player who just wants to get home; None if there is no way, or if
        the search gives up."""
        todo, seen = [(0.0, 0, self.start)], set()
        while todo:
            time, _, here = heappop(todo)
            if here.pelko == self.level.exit:
                return time, bin(here.gold & self.all_gold).count("1")
            key = here._replace(gold=0)
            if key in seen or len(seen) > TOO_MANY:
                continue
            seen.add(key)
            for to, seconds in self.steps(here):
                heappush(todo, (time + seconds, len(seen) + len(todo), to))
        return None

    # Players who don't think

    def play_carelessly(self, rng):
        """How much gold a player collects who always runs to whichever gold seems nearest."""
        world = self.start._replace(gold=self.everything & ~self.all_gold)
        while world and world.pelko != self.level.exit:
            last, world = world, self.nearest_gold(world, rng)
        return bin((world or last).gold & self.all_gold).count("1")

    def nearest_gold(self, world, rng, patience=3000):
        todo, seen = [(0, 0, world)], set()
        while todo and len(seen) < patience:
            time, _, here = heappop(todo)
            if here in seen:
                continue
            seen.add(here)
            if here.gold != world.gold or (here.gold == self.everything and here.pelko == self.level.exit):
                return here
            if here.pelko == self.level.exit:
                continue
            for to, seconds in self.steps(here):
                heappush(todo, (time + seconds * rng.uniform(0.7, 1.4), len(seen) + len(todo), to))
        return None

    def play_clumsily(self, rng):
        """Does random things, as a clumsy player would. Returns these deeds if he can't get home after them,
        otherwise None."""
        world, done = self.start, []
        for _ in range(rng.randint(1, 14)):
            deeds = [deed for deed in self.expand(world)[2] if deed[1].pelko != self.level.exit]
            if deeds:
                what, world, _ = rng.choice(deeds)
                done.append(what)
        return done if self.find_way(0, world) is None else None

    def replay(self, deeds):
        """The world after these deeds. Gold that he could have taken between them is still there."""
        world = self.start
        for deed in deeds:
            rich, _, possible = self.expand(world)
            worlds = [to for what, to, _ in possible if what.startswith(deed)]
            if not worlds:
                sys.exit(f"Not possible: {deed}. Possible:\n" + "\n".join(sorted({what for what, _, _ in possible})))
            world = worlds[0]._replace(gold=world.gold | worlds[0].gold & ~rich.gold)
        return world


def report(level):
    solver = Solver(level)
    way = solver.find_way(solver.all_gold)
    print(f"{level.name}: {level.w} x {level.h}, {len(level.gold)} gold")
    print("  way:", "NONE FOUND" if way is None else "; ".join(way) or "just run")
    if level.piece_names:
        found = solver.find_way(solver.everything) is not None
        print(f"  {' and '.join(level.piece_names)} in the same run:", "yes" if found else "no")
    hurried = solver.hurry()
    print("  in a hurry:", "too many ways to count" if hurried is None else f"{hurried[0]:.0f} s, {hurried[1]} gold")
    for start, to, short in near_misses(solver):
        print(f"  looks reachable: {solver.name(to)} from {solver.name(start)}, but misses by {short:.1f}")
    runs = sorted(solver.play_carelessly(random.Random(i)) for i in range(20))
    print("  gold of 20 careless players:", *runs)
    stuck = [deeds for deeds in (solver.play_clumsily(random.Random(i)) for i in range(40)) if deeds]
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
