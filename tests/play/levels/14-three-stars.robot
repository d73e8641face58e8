until progress within 5
ask level 14-good-neighbours
until hero 8 2 Idle within 12
# Uncover the turret on the left first: dig beside its box, and below it.
key Left until hero 6 2 within 4
until Idle
key Down until hero 6 1 within 4
until Idle
key Left until hero 5 1 within 4
key Right until hero 6 1 within 3
until Box 5 1 within 4
# Run to the other side along with a seed that the turret has shot, and do the same there.
press key Right
key Up 0.3
until hero 11 2 within 5
release key Right
until Idle
key Down until hero 11 1 within 4
until Idle
key Right until hero 12 1 within 4
key Left until hero 11 1 within 3
until Box 12 1 within 4
# The turrets see each other, and both burst.
wait 8
press key Right
key Up 0.3
until hero 13 2 within 4
key Up 0.3
until hero 14 3 within 3
key Up 0.3
until outcome Success within 12
release key Right
expect stars 3
