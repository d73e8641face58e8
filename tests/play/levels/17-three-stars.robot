until progress within 5
ask level 17-a-step-with-wings
until hero 6 3 Idle within 12
# Take the gold on the left.
press key Left
until hero 3 3
key Up 0.3
until hero 1 4 within 4
release key Left
until Idle
# Dig through the heap, but leave its last piece.
press key Right
until hero 8 3 within 9
release key Right
until Idle
# Use that piece as a step, as soon as the first radish (`PathEnemy`) comes closer.
until PathEnemy 12 4 within 9
until PathEnemy 11 4 within 9
wait 0.6
press key Right
key Up 0.3
until hero 9 4 within 2
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
