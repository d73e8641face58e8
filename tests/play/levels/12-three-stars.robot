until progress within 5
ask level 12-once-only
until hero 13 6 Idle within 12
# Left over the upper bridge to the lever, and back over the lower one.
press key Left
until hero 12 6
wait 0.1
key Up 0.4
until hero 2 6
release key Left
until Idle
wait 0.2
key E
until Door 14 7 within 3
key Left until hero 1 3 within 5
press key Right
until hero 9 3
key Up 0.3
until hero 11 4
key Up 0.3
until hero 11 5 Running
key Up 0.3
# Through the door and over the last bridge, down, and home.
until hero 21 6
release key Right
key Right until hero 21 6
wait 0.3
key Down until hero 21 4
key Left until outcome Success within 20
expect stars 3
