until progress within 5
ask level 20-three-ways-out
until hero 7 8 Idle within 12
# Over the trampoline, and into the pit with it.
press key Right
until hero 8 8
key Up 0.5
until hero 11
release key Right
until Idle
key Left until TrampolineCart 5 8 within 10
until TrampolineCart 3 5 within 5
wait 0.5
press key Left
until Falling within 5
release key Left
key Right until hero 5 5 within 5
wait 0.6
# It throws him out again.
press key Left
until gold 4 of 26 within 5
key Up 0.3
until hero 3 7 within 5
release key Left
press key Right
until hero 7 8 within 5
# Over the pit in the middle, and two steps into its far side.
until hero 11 8
wait 0.15
key Up 0.5
until hero 15 8 within 5
release key Right
until Idle
key Down until hero 15 7
key Left until hero 14 7
until Idle
key Down until hero 14 6
until Idle
press key Left
until hero 12 5
release key Left
until Idle
press key Right
key Up 0.3
until hero 14 6
key Up 0.3
until hero 15 7
key Up 0.3
until hero 17 8 within 4
# The last pit needs no way out.
until hero 21 5 within 6
release key Right
key Left until hero 19 5
until Idle
key Down until hero 19 1 within 8
key Left until gold 26 of 26 within 10
key Right until outcome Success within 20
expect stars 3
