until progress within 5
ask level 16-straight-down
until hero 11 13 Idle within 12
key Left until hero 7 13
key Right until hero 15 13
key Left until hero 11 13
until Idle
# The upper row of gold from end to end.
key Down until hero 11 11 within 5
until Idle
key Left until hero 8 11 within 9
key Right until hero 14 11 within 9
key Left until hero 11 11
until Idle
# Then the lower one, which was its floor.
key Down until hero 11 10 within 5
until Idle
key Left until hero 7 10 within 9
until Idle
wait 0.5
key Right until hero 14 10 within 9
key Left until hero 11 10
until Idle
key Down until hero 11 7 within 5
until Idle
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
until outcome Success within 20
expect stars 3
