until progress within 5
ask level 28-the-long-way-home
until hero 5 1 Idle within 12
# The gold on the doorstep, and round.
press key Right
until hero 9 1
key Up 0.3
until gold 12 of 42 within 8
release key Right
key Left until hero 5 1 within 8
until Idle
# Over the trampoline to the gold in the corner, and back.
press key Left
key Up 0.6
until hero 1 2 within 5
release key Left
until Idle
key Down until hero 1 1 within 4
until Idle
key Right until hero 2 1
press key Right
key Up 0.6
until hero 5 1 within 5
release key Right
until Idle
state
key Left until TrampolineCart 2 1 within 5
wait 0.5
press key Left
key Up 0.3
until hero 1 4 within 4
release key Left
press key Right
until hero 4 5 within 4
release key Right
state
