until progress within 5
ask level 09-make-way-for-the-box
until hero 13 5 Idle within 12
# Dig away the earth between the hole and the plate.
key Left until hero 9 5
until Idle
key Down until hero 9 4 within 5
until Idle
# Dig through the pillar below the box.
press key Left
key Up 0.3
until hero 7 4
key Up 0.3
until hero 4 5 within 9
release key Left
until Box 5 5 within 5
wait 0.3
# Push the box into the hole, and on to the plate.
key Right until Door 15 6 within 20
press key Right
key Up 0.3
until outcome Success within 20
release key Right
expect stars 1
