until progress within 5
ask level 09-make-way-for-the-box
until hero 13 5 Idle within 12
# Jump over the plate and the hole, and dig through the pillar below the box.
press key Left
until hero 12 5
key Up 0.3
until hero 7 4 within 9
key Up 0.3
until hero 3 5 within 9
release key Left
until Idle
wait 0.3
press key Left
key Up 0.3
until hero 1 5 within 3
release key Left
until Idle
# Push the box: it falls into the hole, one step short of the plate.
key Right until Box 8 4 within 20
until Idle
# Dig away the earth between the box and the plate.
press key Right
key Up 0.3
until hero 10 5
release key Right
until Idle
key Left until hero 9 5
until Idle
key Down until hero 9 4 within 5
until Idle
press key Left
key Up 0.3
until hero 7 4
release key Left
until Idle
key Right until Door 15 6 within 20
# Go through the door, and jump for the gold there.
press key Right
key Up 0.3
until hero 16 5 within 9
key Up 0.4
until outcome Success within 20
release key Right
expect stars 3
