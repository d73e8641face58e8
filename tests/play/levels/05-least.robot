until progress within 5
ask level 05-leave-a-stair
until hero 6 5 Idle within 12
# Straight into the pit, and out through its floor.
key Left until gold 4 of 24
key Right until hero 3 3
wait 0.5
key Down until hero 3 1
key Right until outcome Success within 20
expect stars 0
