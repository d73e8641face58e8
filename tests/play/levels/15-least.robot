until progress within 5
ask level 15-saw-off-the-branch
until hero 18 5 Idle within 12
# He is up there: across, up the step and through the branch, to the lever, and down.
press key Left
until hero 17 5
wait 0.1
key Up 0.5
until hero 12 5
release key Left
press key Left
key Up 0.3
until hero 6 5 within 9
key Up 0.4
until hero 3 5 within 5
release key Left
until Idle
wait 0.2
key E
until Door 3 2 within 3
key Right until hero 5 3 within 5
key Left until outcome Success within 20
expect stars 1
