until progress within 5
ask level 12-once-only
until hero 13 7 Idle within 12
# Left over the upper bridge, and back over the lower one.
press key Left
until hero 12 7
wait 0.1
key Up 0.5
until hero 1 4
release key Left
press key Right
until hero 9 4
key Up 0.3
until hero 10 5 Running
key Up 0.3
until hero 11 6 Running
key Up 0.3
# Right, down, and home.
until hero 21 7
release key Right
key Right until hero 21 7
wait 0.3
key Down until hero 21 5
key Left until outcome Success within 20
expect stars 3
