until progress within 5
ask level 20-three-ways-out
until hero 7 8 Idle within 12
# Into the nearest pit, and out through its floor.
key Left until hero 3 5 within 10
key Right until hero 4 5
until Idle
key Down until hero 4 1 within 10
key Right until outcome Success within 20
expect stars 1
