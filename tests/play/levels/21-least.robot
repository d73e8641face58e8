until progress within 5
ask level 21-a-floor-to-eat
until hero 3 4 Idle within 12
# Push the trampoline onto the golden floor, bounce up, and pull the lever.
key Right until hero 8 4 within 9
until Trampoline 6 4 within 4
press key Left
until hero 7 4
key Up 0.3
until hero 4 4 within 6
release key Left
until Idle
key Right until Trampoline 8 4 within 8
until Idle
press key Up
key Right until hero 9 5 within 3
release key Up
until hero 9 8 within 4
until Idle within 5
key Left until hero 7 8 within 3
until Idle
key E
until Door 12 4 within 3
# Go down, and dig through only the last piece of the floor.
key Right until hero 11 4 within 5
until Idle
key Down until hero 11 3 within 3
until Idle
press key Right
until hero 14 3 within 5
key Up 0.3
until outcome Success within 9
expect stars 1
