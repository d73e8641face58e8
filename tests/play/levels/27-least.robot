until progress within 5
ask level 27-out-of-the-way
until hero 2 3 Idle within 12
# Push the dynamite onto the plate: the stone dog spits at it, and Pelko is in between.
press key Right
until outcome Fail within 15
release key Right
until hero 2 3 Idle within 12
# Try again, and this time hide in the hole left by the gold.
key Right until Dynamite 15 2 within 15
key Left until hero 12 2 within 3
key Down until hero 12 1 within 3
until not Dynamite within 8
press key Right
key Up 0.3
until outcome Success within 12
release key Right
expect stars 1
