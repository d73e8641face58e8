until progress within 5
ask level 21-from-the-far-end
until hero 4 5 Idle within 12
# Up the steps to the piece.
press key Right
until hero 13 5
key Up 0.3
until hero 15 6
until hero 17 6
key Up 0.3
until hero 21 7 within 8
release key Right
wait 0.6
# The golden road from its far end, a round for each piece.
key Left until hero 10 5
until Idle
key Down until hero 10 1 within 8
press key Left
until hero 2 1
key Up 0.3
until hero 1 5 within 5
release key Left
key Right until hero 9 5
until Idle
key Down until hero 9 1 within 8
press key Left
until hero 2 1
key Up 0.3
until hero 1 5 within 5
release key Left
key Right until hero 8 5
until Idle
key Down until hero 8 1 within 8
press key Left
until hero 2 1
key Up 0.3
until hero 1 5 within 5
release key Left
key Right until hero 7 5
until Idle
key Down until hero 7 1 within 8
press key Left
until hero 2 1
key Up 0.3
until hero 1 5 within 5
release key Left
key Right until hero 6 5
until Idle
key Down until hero 6 4 within 8
until Idle
key Right until outcome Success within 20
expect stars 3
