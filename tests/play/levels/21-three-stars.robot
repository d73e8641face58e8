until progress within 5
ask level 21-from-the-far-end
until hero 7 6 Idle within 12
# Up the steps to the lever. It opens a door at once, with a piece behind it, and another below.
press key Right
until hero 15 6
key Up 0.3
until hero 18 7
key Up 0.3
until hero 23 8 within 8
release key Right
until Idle
key Left until hero 23 8
until Idle
key E
until Door 20 3 within 3
key Right until hero 25 8 within 8
until Idle
# The golden road from its far end: two pieces a round.
key Left until hero 12 6 within 8
until Idle
key Down until hero 12 5 within 8
until Idle
key Left until hero 9 2 within 8
press key Left
until hero 2 2 within 8
key Up 0.3
until hero 1 6 within 5
release key Left
until Idle
key Right until hero 2 6
until Idle
key E
until Door 16 3 within 3
press key Right
until hero 2 6
key Up 0.3
until hero 3 7 Running within 3
key Up 0.3
until hero 6 6 within 4
until hero 9 6 within 5
release key Right
until Idle
key Down until hero 9 5 within 8
until Idle
key Left until hero 6 2 within 8
key Right until outcome Success within 20
expect stars 3
