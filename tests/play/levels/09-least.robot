until progress within 5
ask level 09-the-boxs-road
until hero 14 5 Idle within 12
# Over the hole, through the pillar, and down the shaft.
press key Left
until hero 12 5
key Up 0.3
until hero 3 5
key Up 0.3
until hero 1 2
release key Left
key Right until outcome Success within 30
expect stars 2
