"""Places that look as if Pelko could reach them, but that he misses by less than half a cell.

Players blame themselves for such a miss, and keep trying. So unreachable places should be plainly too high or
too far.
"""
from math import sqrt

from moves import DEEPEST_FALL, settings

PHYSICS = settings("player/settings/Physics")
RUN, JUMP, GRAVITY = PHYSICS["RunVelocity"], PHYSICS["JumpVelocity"], 9.81
SPRING = 8.2  # cells per second, upwards from a trampoline
# A jump can be this many cells shorter than the gap, as his feet can stick out over the edge at both ends.
FEET = 0.56
LARGEST_NEAR_MISS = 0.5


def height(velocity):
    return velocity ** 2 / 2 / GRAVITY - 0.07  # a little is lost between physics steps


def shortfall(gap, rise, velocity):
    """How many cells a jump falls short of crossing `gap` and landing `rise` higher."""
    if rise > height(velocity):
        return rise - height(velocity)
    seconds = (velocity + sqrt(max(velocity ** 2 - 2 * GRAVITY * rise, 0))) / GRAVITY
    return gap - FEET - RUN * seconds


def near_misses(solver):
    """The places that he narrowly misses while the level is unchanged: (from, to, missing cells)."""
    world, width, found = solver.start, solver.width, {}
    reached = solver.region(world)[1]
    places = [cell for cell in range(len(solver.level.tile))
              if cell not in reached and solver.is_free(world, cell)
              and solver.carries(world, cell - width) and not solver.bears_once(world, cell - width)]
    for start in reached:
        velocity = SPRING if solver.is_on_trampoline(world._replace(pelko=start)) else JUMP
        for to in places:
            across = abs(to % width - start % width)
            rise = to // width - start // width + ((to in solver.half_tiles) - (start in solver.half_tiles)) / 2
            if across == 0 or rise < -DEEPEST_FALL:
                continue
            short = shortfall(across - 1, rise, velocity)
            if 0 < short < min(LARGEST_NEAR_MISS, found.get(to, (0, 9))[1]) and is_gap(solver, start, to, velocity):
                found[to] = start, short
    return [(start, to, short) for to, (start, short) in sorted(found.items())]


def is_gap(solver, start, to, velocity):
    """Whether he has to jump: the space above and between the places is open, and no ground joins them."""
    width = solver.width
    low, high = sorted((start // width, to // width))
    top = max(high, start // width + int(height(velocity)))
    left, right = sorted((start % width, to % width))
    inside = [(x, y) for x in range(left + 1, right) for y in range(low, top + 1)]
    inside += [(place % width, y) for place in (start, to) for y in range(place // width, top + 1)]
    between = [(x, low - 1) for x in range(left + 1, right)]
    return (all(solver.is_free(solver.start, y * width + x) for x, y in inside)
            and not any(solver.carries(solver.start, y * width + x) for x, y in between))
