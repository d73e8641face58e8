until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Out over the top, from stone to stone.
press key Right
until hero 4 5
wait 0.1
key Up 0.3
until hero 12 1
key Up 0.3
until hero 13 2 Running
key Up 0.3
until hero 19 1
key Up 0.3
until hero 20 2 Running
key Up 0.3
until hero 23 3
# Onto his head.
key Up 0.2
until hero 26
release key Right
until hero 26 1 Idle
key Right until hero 27 1
# Back along the floor, through the blocks.
key Left until outcome Success within 40
expect stars 3
