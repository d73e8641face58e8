until progress within 5
ask level 20-three-ways-out
until hero 3 8 Idle within 12
# Down, and on through the wall.
press key Right
until hero 12 5 within 9
key Up 0.3
until hero 13 6 within 4
release key Right
until Idle
# The step on the far side: onto it, not through it.
press key Up
key Right until hero 14 7 within 3
release key Up
until Idle
press key Up
key Right until hero 15 8 within 3
release key Up
until Idle
key Right until hero 19 5 within 5
until Idle
# The last pit needs no way up.
key Left until hero 17 5 within 3
until Idle
key Down until hero 17 3 within 5
until Idle
key Right until hero 20 1 within 5
until outcome Success within 9
expect stars 2
