until progress within 5
ask level 28-the-long-way-home
until hero 5 1 Idle within 12
# The gold in the corner, and home next door.
press key Left
key Up 0.6
until hero 1 2 within 5
release key Left
until Idle
key Down until hero 1 1 within 4
until Idle
key Right until hero 2 1
press key Right
key Up 0.6
until hero 9 1 within 8
key Up 0.3
until outcome Success within 12
expect stars 1
