until progress within 5
ask level 27-out-of-the-way
until hero 9 6 Idle within 12
# Where the strip has no floor, there is a way down.
key Right until hero 10 6
until Idle
key Down until hero 10 2 within 8
until Idle
key Left until hero 4 2 within 8
until Idle
# Over the step, and home. The wall is still whole.
press key Right
until hero 11 2 within 8
key Up 0.3
until outcome Success within 15
expect stars 1
