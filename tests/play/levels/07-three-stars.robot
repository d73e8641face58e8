until progress within 5
ask level 07-the-soft-doorstep
until hero 8 4 Idle within 12
# A piece lies in the gap on the left.
key Left until hero 4 2
key Left until hero 3 2
until gold 6 of 36 within 3
until Idle
press key Right
until hero 4 2 Running
key Up 0.3
until hero 5 3
release key Right
press key Left
key Up 0.3
until hero 3 4
release key Left
until Idle
key Left until hero 1 4
key Right until hero 3 4
until Idle
wait 0.2
key E
until Door 13 5 within 3
# Over the gap, and through the door.
press key Right
until hero 3 4
key Up 0.3
until hero 17 4
release key Right
# Back, and only now through the doorstep.
key Left until hero 12 4
until Idle
wait 0.3
key Down until hero 12 1 within 8
key Left until hero 8 1
# Below the door, and over the hill.
press key Right
until hero 20 1 within 20
key Up 0.3
until hero 21 2 Running
key Up 0.3
until hero 22 3 Running
key Up 0.3
until outcome Success within 20
release key Right
expect stars 3
