until progress within 5
ask level 20-three-ways-out
until hero 3 8 Idle within 12
# Into the first pit with the trampoline, and after it.
key Right until Falling within 8
until TrampolineCart 9 5 within 4
until Idle
press key Right
key Up 0.3
until hero 14 7 within 6
release key Right
until Idle
# The second one: a stair on the far side, then the gold.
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
until hero 23 5 within 6
release key Right
key Left until hero 21 5 within 4
until Idle
key Down until hero 21 1 within 6
key Left until outcome Success within 20
expect stars 3
