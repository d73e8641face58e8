until progress within 5
ask level 06-first-stone-last
until hero 12 5 Idle within 12
# Down at once, up the stair to the lever, and down again through the gap.
key Down until hero 12 1
press key Left
until hero 8 1
key Up 0.3
until hero 6 2
key Up 0.3
until hero 5 3 Running
key Up 0.3
until hero 4 4 Running
key Up 0.3
until hero 1 5
release key Left
until Idle
wait 0.2
key E
until Door 15 2 within 3
key Right until outcome Success within 20
expect stars 1
