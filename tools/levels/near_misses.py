"""Places that look as if Pelko could reach them, but that he misses by less than half a cell.

Players blame themselves for such a miss, and keep trying. So unreachable places should be plainly too high or
too far.
"""
from math import sqrt

from moves import DEEPEST_FALL, read_settings

PHYSICS = read_settings("player/settings/Physics")
RUN_SPEED, JUMP_SPEED, GRAVITY = PHYSICS["RunVelocity"], PHYSICS["JumpVelocity"], 9.81
TRAMPOLINE_SPEED = 8.2  # cells per second, upwards from a trampoline
# A jump can be this many cells shorter than the gap, as his feet can stick out over the edge at both ends.
FEET_OVERHANG = 0.56
LARGEST_NEAR_MISS = 0.5


def jump_height(jump_speed):
    return jump_speed ** 2 / 2 / GRAVITY - 0.07  # a little is lost between physics steps


def shortfall(gap, rise, jump_speed):
    """How many cells a jump falls short of crossing `gap` and landing `rise` higher."""
    if rise > jump_height(jump_speed):
        return rise - jump_height(jump_speed)
    seconds = (jump_speed + sqrt(max(jump_speed ** 2 - 2 * GRAVITY * rise, 0))) / GRAVITY
    return gap - FEET_OVERHANG - RUN_SPEED * seconds


def find_near_misses(solver):
    """The places that he narrowly misses while the level is unchanged: (from, to, missing cells)."""
    state, width, misses = solver.start_state, solver.width, {}
    reached = solver.region(state)[1]
    unreached = [cell for cell in range(len(solver.level.tiles))
                 if cell not in reached and solver.is_free(state, cell)
                 and solver.is_ground(state, cell - width) and not solver.is_fragile_ground(state, cell - width)]
    for start in reached:
        jump_speed = TRAMPOLINE_SPEED if solver.is_on_trampoline(state._replace(pelko=start)) else JUMP_SPEED
        for to in unreached:
            across = abs(to % width - start % width)
            rise = to // width - start // width + ((to in solver.half_tiles) - (start in solver.half_tiles)) / 2
            if across == 0 or rise < -DEEPEST_FALL:
                continue
            missing = shortfall(across - 1, rise, jump_speed)
            if (0 < missing < min(LARGEST_NEAR_MISS, misses.get(to, (0, 9))[1])
                    and is_gap(solver, start, to, jump_speed)):
                misses[to] = start, missing
    return [(start, to, missing) for to, (start, missing) in sorted(misses.items())]


def is_gap(solver, start, to, jump_speed):
    """Whether he has to jump: the space above and between the places is open, and no ground joins them."""
    width = solver.width
    low, high = sorted((start // width, to // width))
    top = max(high, start // width + int(jump_height(jump_speed)))
    left, right = sorted((start % width, to % width))
    open_cells = [(x, y) for x in range(left + 1, right) for y in range(low, top + 1)]
    open_cells += [(end % width, y) for end in (start, to) for y in range(end // width, top + 1)]
    floor_cells = [(x, low - 1) for x in range(left + 1, right)]
    return (all(solver.is_free(solver.start_state, y * width + x) for x, y in open_cells)
            and not any(solver.is_ground(solver.start_state, y * width + x) for x, y in floor_cells))
