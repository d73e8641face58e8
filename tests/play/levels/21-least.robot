until progress within 5
ask level 21-from-the-far-end
until hero 12 5 Idle within 12
# The near end first: down the golden stair, and it is gone.
press key Right
until hero 13 5
key Up 0.3
until hero 16 5 within 4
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
# The upper half is out of reach now.
press key Left
wait 1
key Up 0.6
wait 1
release key Left
expect hero 17 3
# Home, over the step.
press key Right
until hero 23 1 within 5
key Up 0.3
until outcome Success within 15
expect stars 1
