until progress within 5
ask level 13-let-him-sleep
until hero 2 6 Idle within 12
key Right until hero 5
wait 0.6
key Right until hero 6
# Through the foot of the wall, and back onto the step.
until hero 6 2 Idle
key Right until hero 9 1
press key Left
until hero 7 1
key Up 0.3
until hero 6 2
release key Left
until Rhino 7 1 within 10
wait 3
# Through the door above, and straight home.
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
until hero 19 6 Running within 8
wait 0.15
key Up 0.5
until hero 22 6
release key Right
key Right until hero 23 6
wait 0.3
key Down until hero 23 1
key Right until outcome Success within 20
expect stars 2
