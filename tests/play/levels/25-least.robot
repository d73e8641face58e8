until progress within 5
ask level 25-after-you
until hero 4 6 Idle within 12
# Without the box.
key Left until hero 2 6
until Idle
key Down until hero 2 2 within 8
key Right until gold 8 of 22 within 8
key Left until outcome Success within 15
expect stars 1
