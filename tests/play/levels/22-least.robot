until progress within 5
ask level 22-one-of-them-is-yours
until hero 4 5 Idle within 12
# Below one of them and back, and out through the soft floor.
key Right until gold 2 of 28
key Left until hero 2 5
until Idle
key Down until hero 2 1 within 8
press key Right
until hero 7 1
key Up 0.2
until outcome Success within 20
expect stars 1
