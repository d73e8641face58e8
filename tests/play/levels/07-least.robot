until progress within 5
ask level 07-the-soft-doorstep
until hero 8 5 Idle within 12
# Straight through the doorstep.
key Right until hero 11 5
wait 0.3
key Down until hero 11 1
key Left until outcome Success within 20
expect stars 0
