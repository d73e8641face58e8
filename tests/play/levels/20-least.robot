until progress within 5
ask level 20-three-ways-out
until hero 6 8 Idle within 12
# Over the trampoline, and push it into the first pit.
press key Left
until hero 4 8
key Up 0.1
until hero 2 8 within 6
release key Left
until Idle
key Right until TrampolineCart 6 8 within 5
until TrampolineCart 11 5 within 6
press key Right
until hero 10 5 within 5
key Up 0.3
until hero 14 8 within 8
release key Right
until Idle
# The second one: straight down.
key Left until hero 14 7 within 4
until Idle
key Down until hero 14 5 within 12
key Left until hero 13 5 within 4
until Idle
key Down until hero 13 1 within 5
key Left until outcome Success within 20
expect stars 1
