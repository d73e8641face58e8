until progress within 5
ask level 18-open-it-from-inside
until hero 3 2 Idle within 12
# Out of the room, onto the lift, and up.
key Right until hero 9 2 within 12
until Idle
until Platform 11 3 within 12
until Platform 11 2 within 12
press key Right
key Up 0.3
until hero 10 3 within 4
release key Right
until hero 10 6 within 12
key Up 0.3
# Round, and into the room behind the wall.
key Right until hero 20 5 within 12
until Idle
key Left until hero 17 2
until Idle
key E
until Door 6 6 within 3
# A piece lies behind the other door of its sign.
key Right until hero 22 2 within 5
until Idle
# Up the step, and through the wall with its gold.
press key Left
until hero 15 2
key Up 0.3
until hero 12 3 within 12
release key Left
until Idle
until Platform 11 3 within 12
until Platform 11 2 within 12
key Left until hero 11 within 4
until hero 11 6 within 12
key Left until outcome Success within 20
expect stars 3
