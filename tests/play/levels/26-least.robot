until progress within 5
ask level 26-where-you-have-dug
until hero 3 6 Idle within 12
# No spikes today.
key Left until hero 2 6
until Idle
key Down until hero 2 3 within 8
key Right until gold 8 of 24 within 12
key Left until outcome Success within 15
expect stars 1
