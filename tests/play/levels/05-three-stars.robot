until progress within 5
ask level 05-leave-a-stair
until hero 6 5 Idle within 12
# Cut a stair at the edge of the pit.
key Left until hero 4
wait 0.3
key Down until hero 4 4
until hero 4 4 Idle
# Pull the lever, and go back up.
key Left until hero 1 3
key Right until hero 3 3
until Idle
wait 0.2
key E
until Door 9 6 within 3
press key Right
key Up 0.3
until hero 4 4
key Up 0.3
until hero 5 5
# On the hill, climb the stair to reach the gold above. Running into the stair would dig it away.
until hero 10 5
key Up 0.3
until hero 11 6 Running
key Up 0.3
until hero 12 7
release key Right
until Idle
press key Right
key Up 0.3
until hero 13 8
key Up 0.3
until hero 14 9
release key Right
until Idle
key Up Left 0.4
until Idle
press key Right
key Up 0.3
until hero 14 9
key Up 0.3
until hero 16 7
until hero 18 1 within 9
release key Right
key Right until hero 20 1
until Idle
key Left until outcome Success within 20
expect stars 3
