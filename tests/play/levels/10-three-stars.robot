until progress within 5
ask level 10-dig-first-pull-later
until hero 17 5 Idle within 12
# The golden earth behind the switch, and what the curtain behind that hides.
key Left until hero 7 5 within 20
until Idle
# Up the ladder, and a road through the wall of earth.
key Right until hero 16 5
until Idle
wait 0.2
key Up 0.3
until hero 16 6 Idle within 2
key Up 0.3
until hero 16 7 Idle within 2
key Up 0.3
until hero 16 8 Idle within 2
key Left until hero 7 8 within 20
until Idle
wait 0.2
# Back to the switch, and run: its clock stands below all the way.
key Right until hero 17 5 within 10
key Left until hero 11 5 within 5
until Idle
wait 0.2
key E
wait 0.3
press key Right
until hero 16 5
release key Right
until Idle
wait 0.2
key Up 0.3
until hero 16 6 Idle within 2
key Up 0.3
until hero 16 7 Idle within 2
key Up 0.3
until hero 16 8 Idle within 2
press key Left
until hero 10 8
until hero 7 8
until hero 2 8 within 3
release key Left
key Right until hero 4 8
until Idle
key Down until hero 4 5 within 5
key Left until hero 3 1 within 5
# Behind the curtain on the left is a piece.
key Left until hero 1 1
key Right until outcome Success within 20
expect stars 3
