until progress within 5
ask level 25-after-you
until hero 7 5 Idle within 12
# The box onto the plate: the earth stops it there.
key Right 2
until Door 15 6 within 4
# Over the earth, not in: he lets the box go first.
press key Right
key Up 0.3
until hero 11 6
release key Right
until Idle
key Down until hero 11 5 within 4
until Idle
press key Left
key Up 0.3
until hero 7 6 within 6
release key Left
until Idle
key Left until hero 6 6 within 2
until Idle
key Right until Cart 12 5 within 6
key Left until hero 10 5
until Cart 19 5 within 12
press key Left
until hero 7 5 within 6
key Up 0.3
until hero 1 1 within 6
release key Left
until Idle
press key Right
until hero 9 1 within 5
key Up 0.3
until outcome Success within 30
expect stars 2
