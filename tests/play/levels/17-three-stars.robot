until progress within 5
ask level 17-a-step-with-wings
until hero 8 5 Idle within 12
# From the heap over the head on the left.
press key Left
until hero 7 5
wait 0.1
key Up 0.3
until hero 1 7 within 6
release key Left
until Idle
# Back down onto the heap.
press key Right
until hero 3 7
wait 0.1
key Up 0.3
until hero 9 5 within 3
# The same on the right.
wait 0.1
key Up 0.3
until hero 15 7 within 6
release key Right
until Idle
# Only now the heap.
press key Left
until hero 2 4 within 12
release key Left
# Over the gap, and home.
press key Right
until hero 16 4 within 9
wait 0.1
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
