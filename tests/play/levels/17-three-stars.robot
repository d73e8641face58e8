until progress within 5
ask level 17-a-step-with-wings
until hero 8 4 Idle within 12
# From the heap over the head on the left.
press key Left
until hero 7 4
wait 0.1
key Up 0.3
until hero 1 6 within 6
release key Left
until Idle
# Back down onto the heap.
press key Right
until hero 3 6
wait 0.1
key Up 0.3
until hero 9 4 within 3
# The same on the right.
wait 0.1
key Up 0.3
until hero 15 6 within 6
release key Right
until Idle
# Only now the heap.
press key Left
until hero 2 3 within 12
release key Left
# Over the gap, and home.
press key Right
until hero 20 3 within 9
wait 0.1
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
