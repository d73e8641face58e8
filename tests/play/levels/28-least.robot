until progress within 5
ask level 28-the-long-way-home
until hero 9 1 Idle within 12
# The trampoline onto the plate: behind the door home hangs too high without it.
key Left until Door 10 2 within 9
until Idle
wait 0.3
# So over it, and push it to the door: there is a hole above that place.
press key Left
key Up 0.3
until hero 3 1 within 6
release key Left
until Idle
press key Right
key Up 0.3
until TrampolineCart 9 1 within 8
release key Right
until Idle
press key Right
key Up 0.3
until hero 9 2 within 3
release key Right
until hero 9 4 within 3
key Left until hero 5 4 within 4
until Idle
# The box rolls over the gold, and stands beyond it. The hole comes too late.
key Left until Box 2 4 within 5
until Idle
key Down until hero 3 1 within 5
until Door 10 2 within 3
# Up once more, and the box has somewhere to fall.
press key Right
key Up 0.3
until hero 7 1 within 5
key Up 0.3
until hero 9 2 within 3
release key Right
until hero 9 4 within 3
key Left until hero 5 4 within 4
until Idle
press key Left
until hero 4 4 within 3
key Up 0.3
until hero 1 4 within 4
release key Left
until Idle
key Right until Box 3 1 within 9
until Door 10 2 within 3
until Idle
# The trampoline is free: through the door, to the ledge of home.
key Right until hero 13 1 within 12
until Idle
press key Right
key Up 0.3
until hero 14 2 within 3
release key Right
until hero 14 5 within 3
key Right until outcome Success within 12
expect stars 1
