until progress within 5
ask level 25-after-you
until hero 4 6 Idle within 12
# The box onto the plate, gently: it is on wheels.
key Right 0.54
until Door 13 7 within 4
wait 0.5
# Over it and in.
key Left until hero 3 6
press key Right
until hero 5 6
wait 0.05
key Up 0.65
until hero 14 6 within 8
key Up 0.3
until hero 16 7 within 4
release key Right
wait 0.5
key Down until gold 4 of 22 within 4
until Idle
# Back over the box, and push it onto the belt.
press key Left
until hero 9 6 within 12
wait 0.1
key Up 0.65
until hero 4 6 within 4
release key Left
wait 0.5
# Somebody must hold the door for it.
key Right until hero 7 6 within 5
until Door 13 3 within 30
wait 1
# Below the gold in the floor, and behind the other door.
key Right until hero 8 6
until Idle
key Down until hero 8 2 within 8
key Right until hero 24 2 within 12
wait 0.6
key Left until outcome Success within 20
expect stars 3
