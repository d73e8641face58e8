# Pelko lets the ball drop behind him, turns round and pushes it against the door. There it falls into a hole
# and presses the button that opens the door, and he runs on to the exit without stopping.
ask returning
until map stage1 ready within 20
ask level ball
until hero 9 2 Idle within 15
key Right until hero 13 2 within 8
until Ball 11 2 within 5
press key Left
until Ball 5 1 within 6
until outcome Success within 8
