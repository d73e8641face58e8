until progress within 5
ask level 04-sour-company
until hero 2 3 Idle within 12
# Off the ledge without a look: he is there, and all gold lies on the way.
press key Right
until hero 7 1 within 4
key Up 0.3
until hero 10 2 Running within 3
key Up 0.3
until outcome Success within 20
expect stars 3
