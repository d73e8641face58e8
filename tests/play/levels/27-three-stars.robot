until progress within 5
ask level 27-out-of-the-way
until hero 2 3 Idle within 12
# First take the toy piece, and jump for the gold above.
key Left until hero 1 3
until Idle
key Up 0.3
until Idle
key Right until hero 3 3
until Idle
key Up 0.3
until Idle
press key Right
key Up 0.3
# Dig through the earth, and push the dynamite over the gold in the floor.
until Dynamite 13 2 within 15
release key Right
until Idle
# Now dig out that gold: it leaves a hole to hide in.
key Down until hero 12 1 within 3
until Idle
press key Right
key Up 0.3
until Dynamite 15 2 within 5
release key Right
key Left until hero 12 1 within 3
until not Dynamite within 8
press key Right
key Up 0.3
until outcome Success within 12
release key Right
expect stars 3
