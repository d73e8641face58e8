until progress within 5
ask level 14-good-neighbours
until hero 7 3 Idle within 12
# On the right from above, then the last wall, and up onto the boards.
key Right until hero 9 3 within 4
until Idle
key Down until hero 9 2 within 4
until Idle
key Right until hero 10 2 within 4
press key Left
until hero 9 2 within 3
key Up 0.3
until hero 8 3 within 3
release key Left
until Idle
# The same on the left.
key Left until hero 5 3 within 4
until Idle
key Down until hero 5 2 within 4
until Idle
key Left until hero 4 2 within 4
press key Right
until hero 5 2 within 3
key Up 0.3
until hero 6 3 within 3
release key Right
until Idle
# The step itself, and down below their seeds.
key Right until hero 7 3 within 2
until Idle
key Down until hero 7 1 within 4
wait 7
# Nobody is left in the way.
press key Right
key Up 0.2
until outcome Success within 9
expect stars 2
