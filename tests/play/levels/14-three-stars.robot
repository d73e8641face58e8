until progress within 5
ask level 14-eat-your-cover-last
until hero 3 3 Idle within 12
key Right until hero 9 2 within 5
key Left until hero 8 1 within 5
# All that lies between the two walls, and the first half of the far one.
key Right until hero 15 1 within 9
until Idle
key Right until hero 16 1 within 3
until Idle
# The second half lets the seeds in: back, and up on the planks.
key Right until hero 17 1 within 3
press key Left
until hero 11 1
key Up 0.2
release key Left
until hero 9 2 Idle within 3
# When a seed has passed, the near one.
wait 1.5
key Left until hero 7 1 within 5
press key Right
until hero 8 1
key Up 0.3
until hero 9 2
release key Right
until Idle
key Up 0.3
until Idle
# The gold on the step of earth first, then home.
press key Right
until hero 16 3
key Up 0.3
until hero 19 4
key Right until outcome Success within 20
expect stars 3
