until progress within 5
ask level 17-a-step-with-wings
until hero 1 7 Idle within 12
# Into the lawn, and through it: it is gold. Then down through the soft spot behind it.
key Right until gold 12 of 26 within 20
until hero 10 5 Idle
press key Right
key Up 0.4
until hero 12 6
release key Right
key Down until hero 12 3 within 10
key Left until outcome Success within 20
expect stars 1
