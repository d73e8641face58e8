# The rhino sees Pelko and charges. Pelko hops onto a step, and the rhino hits the step and falls asleep on a button,
# which opens the door. When Pelko jumps over the rhino, it wakes up and runs after him, and the door closes.
ask returning
until map stage1 ready within 20
ask level rhino
until hero 1 3 Idle within 15
press key Right
until hero 4 1
release key Right
until Rhino 10 1 within 5
press key Left
key Up 0.3
until hero 2 2
release key Left
until Rhino 3 1 within 8
until Door 15 2 within 3
press key Right
key Up 0.4
until hero 7 1
release key Right
until Rhino 5 1 within 5
until Door 15 1 within 3
