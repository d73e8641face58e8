until progress within 5
ask level 17-a-step-with-wings
until hero 6 3 Idle within 12
# Up on the heap, and from it over the head on the left.
press key Right
key Up 0.3
until hero 7 4 within 2
release key Right
until Idle
press key Left
key Up 0.4
until hero 1 5 within 4
release key Left
until Idle
# Back down, and through the heap up to its last piece.
press key Right
until hero 4 3 within 3
release key Right
key Left until hero 3 3 within 3
press key Right
until hero 8 3 within 9
release key Right
until Idle
# That one is the step: over two heads, and home.
press key Right
key Up 0.3
until hero 9 4 within 2
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
