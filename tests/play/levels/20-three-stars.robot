until progress within 5
ask level 20-three-ways-out
until hero 6 8 Idle within 12
# The first pit lets nobody out without the trampoline. But a passage leads up behind it.
key Right until hero 11 5 within 8
until Idle
press key Left
until hero 8 5
key Up 0.3
until hero 1 5 within 5
key Up 0.3
until hero 1 6 Running within 3
key Up 0.3
until hero 1 7 Running within 3
key Up 0.3
until hero 1 8 Running within 3
release key Left
until Idle
press key Right
key Up 0.1
until hero 2 9
release key Right
until Idle
# Push it in, and after it.
key Right until TrampolineCart 6 8 within 5
until TrampolineCart 11 5 within 6
press key Right
until hero 10 5 within 5
key Up 0.3
until hero 14 8 within 8
release key Right
until Idle
# The second pit: a stair on the far side, then the gold.
key Right until hero 16 7 within 4
until Idle
key Down until hero 16 6
key Left until hero 13 6 within 10
until Idle
key Down until hero 13 5
key Right until hero 15 5 within 10
until Idle
press key Right
key Up 0.3
until hero 16 6
key Up 0.3
until hero 17 7
key Up 0.3
until hero 18 8
# The last one needs no way out.
until hero 23 6 within 6
release key Right
key Left until hero 21 6 within 4
key Right until hero 23 6 within 4
until Idle
key Down until hero 23 1 within 6
key Left until outcome Success within 9
expect stars 3
