until progress within 5
ask level 21-from-the-far-end
until hero 4 5 Idle within 12
# A look at the steps, and through the golden road where it begins.
key Right until gold 2 of 26
key Left until hero 7 5
until Idle
key Down until hero 7 1 within 8
key Right until outcome Success within 20
expect stars 1
