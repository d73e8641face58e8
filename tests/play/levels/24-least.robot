until progress within 5
ask level 24-hole-in-one
until hero 1 7 Idle within 12
# Through all that stands in his way, and the ball's.
press key Right
until hero 17 6 within 20
key Up 0.3
until hero 20 7 within 4
release key Right
until Idle
key Down until hero 20 4 within 12
key Right until hero 23 4 within 9
until Idle
key Down until hero 23 1 within 6
key Left until outcome Success within 20
expect stars 2
