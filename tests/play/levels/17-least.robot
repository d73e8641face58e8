until progress within 5
ask level 17-a-step-with-wings
until hero 1 7 Idle within 12
# Over the head of the one in the ground.
key Right until hero 7 8
until hero 7 5 Idle within 5
# Into the lawn, and through it: it is gold. Then down through the soft spot behind it.
key Right until gold 14 of 28 within 20
until hero 14 5 Idle
press key Right
key Up 0.4
until hero 16 6
release key Right
key Down until hero 16 3 within 10
key Left until outcome Success within 20
expect stars 1
