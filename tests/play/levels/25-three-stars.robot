until progress within 5
ask level 25-after-you
until hero 7 5 Idle within 12
# The box onto the plate: the earth stops it there.
key Right 2
until Door 15 6 within 4
# Over both, and in.
press key Right
key Up 0.3
until hero 18 5 within 8
release key Right
until Idle
press key Left
until hero 12 5 within 8
key Up 0.3
until hero 11 6 within 4
release key Left
until Idle
# The earth, and the way for the box is free.
key Down until hero 11 5 within 4
until Idle
press key Left
key Up 0.3
until hero 6 5 within 4
release key Left
until Idle
key Right until Cart 12 5 within 5
# Now he holds the door for it.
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
expect stars 3
