until progress within 5
ask level 13-let-him-sleep
until hero 2 6 Idle within 12
# To the ledge above his bed, and through the wall up there: he sleeps on.
key Right until hero 5
wait 0.6
key Right until hero 6
wait 0.6
press key Right
key Up 0.3
until hero 8 3
release key Right
key Right until hero 11 3
until hero 11 3 Idle
# Through the foot of the wall, and back onto the step.
key Left until hero 6 2
until hero 6 2 Idle
key Right until hero 9 1
press key Left
until hero 7 1
key Up 0.3
until hero 6 2
release key Left
until Rhino 7 1 within 10
wait 3
# He sleeps on the plate: through the door above, and down to the other one.
press key Left
key Up 0.3
until hero 5 3 Running
key Up 0.3
until hero 4 4 Running
key Up 0.3
until hero 3 5
release key Left
until Idle
press key Right
key Up 0.3
until hero 5 6
until hero 21 5 within 8
release key Right
until hero 21 5 Idle
key Left until hero 20
until hero 20 4 Idle
key Left until hero 19
until hero 19 3 Idle
key Left until hero 18
until hero 18 2 Idle
key Left until hero 17
until hero 17 1 Idle
press key Right
key Up 0.3
until hero 18 2
release key Right
until Rhino 17 1 within 12
wait 3
# The second door is open.
press key Right
key Up 0.3
until hero 19 3 Running
key Up 0.3
until hero 20 4 Running
key Up 0.3
until hero 21 5
release key Right
until Idle
press key Right
key Up 0.3
until hero 28 6
release key Right
key Left until hero 23 6
wait 0.3
key Down until hero 23 1
key Right until outcome Success within 20
expect stars 3
