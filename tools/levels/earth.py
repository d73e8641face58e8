#!/usr/bin/env python3
"""Turns rock in ceilings and thick walls into earth (`:`), just for looks: Pelko can never dig there.

    tools/levels/earth.py FILE...     changes the files, and replaces any `:` that were placed by hand
"""
import sys

MIN_PATCH_SIZE = 3  # cells; smaller patches stay rock


def fill_with_earth(rows):
    rows = [row.replace(":", "#") for row in rows]
    unreachable_cells = {(r, x) for r in range(1, len(rows) - 1) for x in range(1, len(rows[0]) - 1)
                         if rows[r][x - 1:x + 2] == "###" and rows[r - 1][x] == "#" and rows[r + 1][x] not in "=$!"}
    cells = [list(row) for row in rows]
    while unreachable_cells:
        patch, todo = set(), [unreachable_cells.pop()]
        while todo:
            r, x = todo.pop()
            patch.add((r, x))
            neighbours = unreachable_cells & {(r + 1, x), (r - 1, x), (r, x + 1), (r, x - 1)}
            unreachable_cells -= neighbours
            todo += neighbours
        if len(patch) >= MIN_PATCH_SIZE:
            for r, x in patch:
                cells[r][x] = ":"
    return ["".join(row) for row in cells]


for path in sys.argv[1:]:
    with open(path, encoding="utf-8") as file:
        blocks = file.read().split("\n\n")
    blocks[1] = "\n".join(fill_with_earth(blocks[1].split("\n")))
    with open(path, "w", encoding="utf-8") as file:
        file.write("\n\n".join(blocks))
