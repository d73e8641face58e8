until progress within 5
ask level 15-stay
until hero 3 5 Idle within 12
# He is up there: across, through the branch, over the heaps to the lever, and down.
until Spider 7 8 within 30
press key Right
until Running
wait 0.1
key Up 0.4
until hero 6 5
key Up 0.3
until hero 10 6 within 5
key Up 0.3
until hero 13 5 within 5
release key Right
until Idle
wait 0.2
key E
until Door 13 2 within 3
key Left until hero 12 5 within 5
key Right until outcome Success within 20
expect stars 1
