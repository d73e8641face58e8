until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Right through all blocks, and up the planks behind the last.
press key Right
until hero 22 1 None within 20
release key Right
until Idle
# A seed bursts.
wait 1.6
press key Right
until hero 24 1 within 6
release key Right
key Up 0.3
until hero 24 2 Idle within 3
key Up 0.3
until hero 24 3 Idle within 3
key Right until outcome Success within 20
expect stars 1
