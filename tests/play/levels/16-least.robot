until progress within 5
ask level 16-straight-down
until hero 11 13 Idle within 12
# Straight down, and once more.
key Down until hero 11 7 within 12
key Right until hero 18 7
until Idle
until Box 16 7 within 5
key Left until Box 10 6 within 20
key Left until hero 4 7 within 8
until Idle
key Down until hero 4 1 within 9
key Right until outcome Success within 20
expect stars 1
