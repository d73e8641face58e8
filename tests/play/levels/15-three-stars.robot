until progress within 5
ask level 15-saw-off-the-branch
until hero 19 5 Idle within 12
# He is up there: across, and through the branch.
until Spider 11 7
press key Left
until hero 17 5
wait 0.1
key Up 0.5
until hero 11 5
release key Left
press key Left
until hero 6 5
key Up 0.4
until hero 1 5
release key Left
key Right until hero 3 5
until Idle
wait 0.2
key E
until Door 3 2 within 3
# Back: what sticks in the island, below the stump while he is on top.
press key Right
key Up 0.5
until hero 6 5
release key Right
key Right until hero 8 5
wait 0.2
key Down until hero 8 4
until hero 8 4 Idle
press key Right
key Up 0.3
until hero 9 5
release key Right
until Spider 10 8
press key Right
until hero 12 5
release key Right
wait 0.2
key Down until hero 12 4
until hero 12 4 Idle
# And down: the last gold lies on the way home.
press key Right
key Up 0.3
until hero 18 2 within 6
release key Right
until Idle
key Down until hero 18 1
key Left until outcome Success within 20
expect stars 3
