until progress within 5
ask level 23-boxes-first
until hero 11 5 Idle within 12
# The earth in the lane, and no further: the floor is ice.
key Right until gold 2 of 24 within 10
key Left until hero 12 5 within 8
until Idle
# Below the first box, and push it.
key Left until hero 6 5 within 8
until Idle
key Right until Box 17 5 within 12
key Left until Box 21 4 within 5
key Left until hero 6 5 within 12
until Idle
# Below the second one, and over it to the piece.
key Left until hero 5 5 within 4
key Right until hero 7 5 within 4
until Box 5 5 within 4
press key Left
key Up 0.3
until hero 5 6 Running
key Up 0.3
until hero 4 7 within 4
wait 0.5
release key Left
key Left until gold 4 of 24 within 4
# The other hole.
key Right until Box 18 5 within 20
key Left until Box 22 4 within 6
key Right until hero 27 5 within 10
wait 0.6
# Home, with the gold in the floor.
key Left until hero 10 5 within 15
until Idle
key Down until hero 10 4
until Idle
press key Right
key Up 0.3
until hero 12 5
release key Right
until Idle
key Left until hero 12 5
until Idle
key Down until hero 12 1 within 8
key Right until gold 18 of 24
key Left until outcome Success within 15
expect stars 3
