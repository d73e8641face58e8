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
# The second one: straight down.
key Right until hero 14 7 within 4
until Idle
key Down until hero 14 5 within 12
key Left until hero 13 5 within 4
until Idle
key Down until hero 13 1 within 5
key Left until outcome Success within 20
expect stars 1
