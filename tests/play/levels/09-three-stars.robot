until progress within 5
ask level 09-the-boxs-road
until hero 14 5 Idle within 12
# Over the hole, and through the pillar below the box.
press key Left
until hero 12 5
key Up 0.3
until hero 9 5
release key Left
key Left until hero 5 5
until Box 6 5 within 5
# It belongs on the plate.
key Right until Box 10 4 within 15
press key Right
until hero 20 5
release key Right
# Back, and only now the gold in the floor.
key Left until hero 8 5
wait 0.2
key Down until gold 8 of 24
press key Left
key Up 0.3
until hero 3 5
key Up 0.3
until hero 1 4
release key Left
until hero 1 2 Idle
# A piece sticks in the floor there.
key Right until hero 2 2
wait 0.2
key Down until hero 2 1
until hero 2 1 Idle
press key Right
key Up 0.3
until hero 6 1
key Up 0.3
until outcome Success within 30
expect stars 3
