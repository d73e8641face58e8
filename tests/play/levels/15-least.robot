until progress within 5
ask level 15-saw-off-the-branch
until hero 14 5 Idle within 12
# He is up there: across, through the branch, over the heaps to the lever, and down.
until Spider 9 7 within 30
press key Left
until hero 13 5
wait 0.05
key Up 0.4
until hero 10 5
key Up 0.3
until hero 6 6 within 5
key Up 0.3
until hero 3 5 within 5
release key Left
until Idle
wait 0.2
key E
until Door 3 2 within 3
key Right until hero 4 5 within 5
key Left until outcome Success within 20
expect stars 1
