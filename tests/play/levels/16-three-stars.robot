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
key Left until Box 10 6 within 20
wait 0.3
# Through the door. On the near side a stair, to get up again.
key Left until hero 5 7 within 8
until Idle
key Down until hero 5 6
until Idle
key Right until hero 7 6 within 5
until Idle
key Down until hero 7 5
until Idle
key Left until hero 6 5
until Idle
press key Left
key Up 0.2
until hero 5 6
until Running
key Up 0.2
until hero 2 7 within 5
release key Left
until Idle
# On the far side straight down, and home.
key Down until hero 2 5
until Idle
key Left until hero 1 5
key Right until hero 4 4 within 5
until outcome Success within 9
expect stars 3
