until progress within 5
ask level 21-a-floor-to-eat
until hero 3 4 Idle within 12
# Dig through the earth below the trampoline, which drops behind Pelko.
key Right until hero 8 4 within 9
until Trampoline 6 4 within 4
# Jump over the trampoline, and push it onto the golden floor, which holds it.
press key Left
until hero 7 4
key Up 0.3
until hero 4 4 within 6
release key Left
until Idle
key Right until Trampoline 8 4 within 8
until Idle
# Bounce up to the planks and the lever.
press key Up
key Right until hero 9 5 within 3
release key Up
until hero 9 8 within 4
until Idle within 5
key Left until hero 7 8 within 3
until Idle
key E
until Door 12 4 within 3
# Take the gold above the lever, and on the way down.
key Up 0.3
until Idle
key Right until hero 11 4 within 5
until Idle
# The golden floor has done its job, so dig it away. The exit is behind it.
key Down until hero 11 3 within 3
until Idle
key Left until hero 6 3 within 9
until Idle
# Without the floor, the trampoline has dropped too. Push it to the step in front of the exit.
key Right until Trampoline 14 3 within 9
until Idle
press key Right
key Up 0.4
until outcome Success within 9
expect stars 3
