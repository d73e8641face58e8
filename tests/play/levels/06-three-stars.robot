until progress within 5
ask level 06-first-stone-last
until hero 12 5 Idle within 12
# The far bank, and what sticks in its wall.
key Right until hero 20 5
# Back, and down through the middle.
key Left until hero 11
wait 0.3
key Down until hero 11 1
# Up the stair, to the lever.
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
# The hollow below the bridge.
press key Right
until hero 3
wait 0.1
key Up 0.3
until hero 10 5
release key Right
wait 0.3
key Down until hero 10 3
until hero 10 3 Idle
# Once more up the stair, and only now the first stone.
press key Left
until hero 6 2
key Up 0.3
until hero 5 3 Running
key Up 0.3
until hero 4 4 Running
key Up 0.3
until hero 2 5
release key Left
press key Right
until hero 3
wait 0.1
key Up 0.3
until hero 6 5
release key Right
wait 0.3
key Down until hero 6 3
key Right until outcome Success within 20
expect stars 3
