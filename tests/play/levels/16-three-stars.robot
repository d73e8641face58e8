until progress within 5
ask level 16-straight-down
until hero 8 13 Idle within 12
# A piece lies on the far side of the pit.
press key Right
until hero 18 11
until hero 18 11 Running
key Up 0.3
until hero 19 12
release key Right
until hero 19 12 Idle
press key Up
wait 0.2
key Right until hero 20 13
release key Up
until hero 20 13 Idle
# To the gold in the middle, and down.
key Left until hero 11 11 within 30
wait 0.3
key Down until hero 11 7
# The pillar below the box, and what lies behind it.
key Right until hero 19 7
until hero 19 7 Idle
key Left until Box 8 6 within 20
wait 0.3
# Through the door, and down behind it.
key Left until hero 1 7 within 8
key Right until hero 2 7
wait 0.3
key Down until hero 2 2
press key Right
until hero 3 2
until hero 10 1
key Up 0.3
until outcome Success within 20
expect stars 3
