until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Over the first stone, and back through the block below it.
press key Right
until hero 4 5
wait 0.1
key Up 0.3
until hero 11 1 within 6
release key Right
key Left until hero 4 1 within 9
# Over the second one.
press key Right
until hero 13 1
key Up 0.3
until hero 13 2 Running
key Up 0.3
until hero 18 1
release key Right
key Left until hero 15 1 within 6
# Over the last one, onto his head. Only then the block that was the cover.
press key Right
until hero 20 1
key Up 0.3
until hero 20 2 Running
key Up 0.3
until hero 23 3
key Up 0.2
until hero 26
release key Right
until Idle
key Left until hero 22 1 within 6
until Idle
key Right until outcome Success within 20
expect stars 3
