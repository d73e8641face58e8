until progress within 5
ask level 13-let-him-sleep
until hero 2 7 Idle within 12
key Right until hero 5
wait 0.6
key Right until hero 6
wait 0.6
# Through the wall: he runs, falls into the pit and sleeps on the plates.
key Right until hero 8 2 Dig
until Rhino 12 1 within 10
wait 0.5
# Over him to what he slept on, and back.
press key Right
until hero 11 2
wait 0.15
key Up 0.6
until hero 16 2
release key Right
until Idle
press key Left
until hero 14 2
wait 0.15
key Up 0.6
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
until hero 28 6 within 8
release key Right
until hero 28 6 Idle
# Down to the other one: show yourself, and back onto the step.
key Left until hero 27
until hero 27 5 Idle
key Left until hero 26
until hero 26 4 Idle
key Left until hero 25
until hero 25 3 Idle
key Left until hero 24
until hero 24 2 Idle
press key Right
key Up 0.3
until hero 25 3
release key Right
until Rhino 24 2 within 12
wait 3
# The second door is open.
press key Right
key Up 0.3
until hero 26 4 Running
key Up 0.3
until hero 27 5 Running
key Up 0.3
until hero 28 6
release key Right
until Idle
press key Right
key Up 0.3
until hero 35 7
release key Right
key Left until hero 30 7
wait 0.3
key Down until hero 30 2
key Right until outcome Success within 20
expect stars 3
