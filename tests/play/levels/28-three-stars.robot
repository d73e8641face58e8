until progress within 5
ask level 28-the-long-way-home
until hero 4 1 Idle within 12
# He opens the door himself, and is on the wrong side of the stone.
press key Right
key Up 0.2
until hero 6 2 Running within 3
key Up 0.2
until hero 7 3 within 4
release key Right
until Door 13 2 within 4
# The trampoline into the corner, and up.
press key Left
key Up 0.2
until TrampolineCart 1 1 within 8
wait 0.4
key Up 0.3
until hero 1 4 within 4
release key Left
press key Right
until hero 5 5 within 4
key Up 0.2
until hero 8 5 within 8
release key Right
until Idle
# A hole above the plate: he is back where he began.
key Left until hero 7 5
until Idle
key Down until hero 7 3 within 5
until Idle
press key Left
key Up 0.2
until hero 4 1 within 4
wait 0.8
key Up 0.3
until hero 1 4 within 4
release key Left
# Over it, below the box, and push.
press key Right
until hero 5 5 within 4
key Up 0.3
until hero 12 5 within 8
release key Right
until Box 11 5 within 4
key Left until Box 7 3 within 6
until Door 13 2 within 6
# One hop out of the hole, and home from the other side.
press key Right
key Up 0.3
until hero 11 5 within 4
key Up 0.3
until hero 16 within 8
release key Right
until Idle
key Left until outcome Success within 15
expect stars 3
