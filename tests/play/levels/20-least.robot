until progress within 5
ask level 20-three-ways-out
until hero 3 8 Idle within 12
# Dig straight through the floor.
press key Right
until hero 12 5 within 9
key Up 0.3
until hero 14 5 within 3
release key Right
until Idle
key Down until hero 14 3 within 5
until Idle
press key Right
until hero 15 1 within 5
key Up 0.3
until hero 16 2 within 3
key Up 0.3
until outcome Success within 12
release key Right
expect stars 1
