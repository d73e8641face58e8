until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Over the first stone, down, and back through its block. The second one likewise.
press key Right
until hero 4 5
key Up 0.4
until hero 12 1
release key Right
key Left until hero 4 1 within 9
press key Right
until hero 12 1
key Up 0.3
until hero 13 2 Running
key Up 0.3
until hero 18 1
release key Right
key Left until hero 14 1 within 9
press key Right
until hero 19 1
key Up 0.3
until hero 20 2 Running
key Up 0.3
until hero 22 3
release key Right
key Left until hero 19 1
# Now the last one: the old piece first.
press key Right
until hero 22 1 None within 9
release key Right
until Idle
# Its gold when a seed has just burst, and up the planks.
wait 3
press key Right
until hero 24 1 within 6
release key Right
key Up 0.3
until hero 24 2 Idle within 3
key Up 0.3
until hero 24 3 Idle within 3
key Right until outcome Success within 20
expect stars 3
