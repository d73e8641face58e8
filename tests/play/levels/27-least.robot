until progress within 5
ask level 27-out-of-the-way
until hero 10 5 Idle within 12
# Over the heap, and down.
press key Left
until hero 8 5
key Up 0.3
until hero 4 5 within 4
release key Left
key Right until hero 5 5
until Idle
key Down until hero 5 1 within 8
key Right until gold 8 of 20 within 8
key Left until outcome Success within 15
expect stars 1
