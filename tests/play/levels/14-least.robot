until progress within 5
ask level 14-good-neighbours
until hero 8 2 Idle within 12
# Uncover the turret on the right first, as the exit is on that side.
key Right until hero 11 2 within 4
until Idle
key Down until hero 11 1 within 4
until Idle
key Right until hero 12 1 within 4
key Left until hero 11 1 within 3
until Box 12 1 within 4
wait 0.1
press key Left
key Up 0.3
until hero 6 2 within 5
release key Left
until Idle
key Down until hero 6 1 within 4
until Idle
key Left until hero 5 1 within 4
key Right until hero 6 1 within 3
until Box 5 1 within 4
wait 5
# The turret on the right has destroyed the other one, and goes on shooting. So leave on the left, and go over
# everything: from the ledge onto the moving platform, and along the top.
press key Left
key Up 0.3
until hero 4 2 within 4
key Up 0.3
until hero 3 3 within 3
until hero 1 3 within 3
release key Left
until Idle
key Up 0.3
until Idle
until Platform 3 5
until Platform 3 4 within 12
press key Right
key Up 0.3
until hero 2 within 3
release key Right
until hero 2 6 within 5
# Dig through the earth in the floor to reach the gold and the toy piece in front of the exit.
key Right until hero 17 6 within 9
until Idle
key Down until hero 17 4 within 4
until Idle
key Left until hero 15 4 within 4
until Idle
key Right until outcome Success within 12
expect stars 3
