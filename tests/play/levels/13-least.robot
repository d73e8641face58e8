until progress within 5
ask level 13-let-him-sleep
until hero 2 7 Idle within 12
key Right until hero 5
wait 0.6
key Right until hero 6
# Through the wall: he runs, falls into the pit and sleeps on the plates.
until hero 6 3 Idle
key Right until hero 8 2 Dig
until Rhino 12 1 within 10
# Through the door above, and straight home.
press key Left
until hero 7 2
key Up 0.3
until hero 6 3 Running
key Up 0.3
until hero 5 4 Running
key Up 0.3
until hero 4 5 Running
key Up 0.3
until hero 3 6
release key Left
until Idle
press key Right
key Up 0.3
until hero 5 7
until hero 26 7 Running within 8
wait 0.15
key Up 0.5
until hero 29 7
release key Right
key Right until hero 30 7
wait 0.3
key Down until hero 30 2
key Right until outcome Success within 20
expect stars 2
