until progress within 5
ask level 15-saw-off-the-branch
until hero 18 5 Idle within 12
# He is up there: across, up the step, and through the branch.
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
until hero 1 5 within 5
release key Left
key Right until hero 3 5
until Idle
wait 0.2
key E
until Door 3 2 within 3
# Back, for what sticks in the island.
press key Right
wait 0.25
key Up 0.5
until hero 7 5
release key Right
until Idle
wait 0.2
key Down until hero 7 4
until hero 7 4 Idle
press key Right
key Up 0.3
until hero 8 5
release key Right
until Idle
wait 0.2
key Down until hero 8 4
until hero 8 4 Idle
press key Right
key Up 0.3
until hero 9 5
release key Right
# Below the stump while he is on top.
until Spider 11 8 within 20
press key Right
key Up 0.3
until hero 13 5
release key Right
until Idle
wait 0.2
key Down until hero 13 4
until hero 13 4 Idle
# And down: the last gold lies on the way home.
press key Right
key Up 0.3
until hero 18 2 within 9
release key Right
until Idle
wait 0.2
key Down until hero 18 1 within 5
key Left until outcome Success within 20
expect stars 3
