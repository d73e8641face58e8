until progress within 5
ask level 21-from-the-far-end
until hero 12 5 Idle within 12
# The far end first, from the top.
press key Left
until hero 11 5
key Up 0.3
until hero 8 5 within 6
release key Left
until Idle
key Down until hero 8 3 within 4
until Idle
key Left until hero 7 3 within 4
until Idle
key Left until hero 6 3 within 4
until Idle
key Down until hero 6 2 within 4
until Idle
key Left until hero 5 2 within 4
until Idle
key Left until hero 1 1 within 6
until Idle
# Under the hill stands a trampoline.
key Right until TrampolineCart 13 1 within 12
until Idle
press key Right
key Up 0.3
until hero 13 5 within 5
release key Right
until Idle
# The near end.
press key Right
key Up 0.3
until hero 16 5 within 5
release key Right
until Idle
key Right until hero 17 5 within 5
until Idle
key Down until hero 17 3 within 5
until Idle
key Right until hero 18 3 within 4
until Idle
key Right until hero 19 3 within 4
until Idle
key Down until hero 19 2 within 4
until Idle
key Right until hero 20 2 within 4
until Idle
# Home, over the step.
press key Right
until hero 23 1 within 5
key Up 0.3
until outcome Success within 15
expect stars 3
