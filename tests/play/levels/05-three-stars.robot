until progress within 5
ask level 05-leave-a-stair
until hero 6 5 Idle within 12
# A stair at the edge of the pit.
key Left until hero 4
wait 0.3
key Down until hero 4 4
until hero 4 4 Idle
# Fetch the gold and come back.
key Left until gold 6 of 24
wait 0.2
press key Right
until hero 3 3
key Up 0.2
until hero 4 4
release key Right
until hero 4 4 Idle
key Up Right 0.4
until hero 5 5 Idle
# Up the earthen steps.
press key Right
until hero 8 5
key Up 0.3
until hero 10 6
key Up 0.3
until hero 14 7
key Up 0.3
until hero 17 5
release key Right
key Left until hero 16 5
press key Right
# Down the shaft, to the end of the wall, and home.
until hero 20 1
release key Right
key Left until outcome Success within 20
expect stars 3
