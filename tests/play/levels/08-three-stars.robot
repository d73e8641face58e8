until progress within 5
ask level 08-dig-in
until hero 23 5 Idle within 12
# He turns at the first hole. After him, through the hole.
until Walker 20 5
until Walker 18 5
press key Left
until hero 21 4
key Up 0.3
until hero 18 5
release key Left
key Left until hero 15 5
until Idle
wait 0.2
# Into the floor, until he has been here and turned.
key Down until gold 4 of 24
until Walker 14 5 within 20
until Walker 12 5
press key Left
key Up 0.3
until hero 13 5
release key Left
until Walker 8 5
key Left until hero 10 5
until Walker 6 5
key Left until hero 8 5
until Idle
# Dug in before he is back, and out below.
key Down until hero 8 1 within 9
# The curtain on the left, and the planks to the old piece.
key Left until hero 2 1
key Right until hero 13 1
until Idle
key Up 0.3
until hero 13 2 Idle within 3
key Up 0.3
until hero 13 3 Idle within 3
key Right until hero 14 3
key Left until hero 11 1
key Right until outcome Success within 20
expect stars 3
