until progress within 5
ask level 27-out-of-the-way
until hero 6 2 Idle within 12
# The planks first, and what the stone dog guards.
press key Left
key Up 0.3
until hero 5 3 within 3
key Up 0.3
until hero 1 2 within 5
release key Left
until Idle
key Up 0.4
until Idle
press key Right
key Up 0.3
# Through the earth, and push the dynamite over the gold in the floor.
until DynamiteCart 11 2 within 15
release key Right
until Idle
# It rolls onto the plate. Now the gold in the floor is where to be.
key Left until hero 10 2 within 3
key Down until hero 10 1 within 3
until Idle
wait 3.5
press key Right
key Up 0.3
until outcome Success within 12
release key Right
expect stars 3
