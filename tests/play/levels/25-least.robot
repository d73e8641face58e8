until progress within 5
ask level 25-after-you
until hero 6 6 Idle within 12
# The box onto the plate: the earth stops it there, and holds the hatch open.
key Right 2
# Over both, but not in: he lets the box go first.
press key Right
key Up 0.3
until hero 10 7 within 3
release key Right
until Idle
# The earth away, round the box, and push it on.
key Down until hero 10 6 within 4
until hero 11 6 Idle within 4
press key Left
key Up 0.3
until hero 7 6 within 6
release key Left
until Idle
key Right until Cart 11 6 within 8
until Idle
wait 2
# Now he holds the hatch for it.
key Left until hero 9 6
until Door 16 3 within 6
press key Left
until hero 5 6 within 6
key Up 0.3
until hero 3 6 within 3
release key Left
until Idle
until Platform 2 5 within 12
until Platform 2 4 within 12
until Platform 2 2 within 12
key Left until hero 2 2 within 4
until Idle
key Right until outcome Success within 20
expect stars 2
