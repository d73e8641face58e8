until progress within 5
ask level 08-dig-in
until hero 25 5 Idle within 12
# He turns at the first hole. After him, through the hole.
until Walker 20 5
until Walker 18 5
press key Left
until hero 21 4
key Up 0.3
until hero 18 5
release key Left
key Left until hero 17 5
wait 0.2
key Down until gold 4 of 24
press key Left
key Up 0.3
until hero 12 5
release key Left
key Left until hero 11 5
wait 0.2
# The second piece in the floor: now he has only the cave on the left.
key Down until gold 6 of 24
until Walker 10 5
until Walker 7 5
press key Left
key Up 0.3
until hero 8 5
release key Left
# There the roof is high enough to jump on him.
until Walker 4 5
until Walker 6 5
wait 0.1
key Up 0.3
wait 1
key Left until hero 3 1 within 9
key Right until outcome Success within 30
expect stars 2
