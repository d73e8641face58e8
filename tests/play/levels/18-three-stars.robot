until progress within 5
ask level 18-open-it-from-inside
until hero 8 6 Idle within 12
# The wall first: nobody digs from a lift.
key Right until hero 11 6 within 10
until hero 11 6 Idle
key Left until hero 7 6
until Idle
key Down until hero 7 2 within 10
until Idle
key Left until hero 5 2
press key Left
key Up 0.3
until hero 3 3
release key Left
until Idle
key Left until hero 1 2
until Idle
key Right until hero 2 2
until Idle
key E
until Door 4 7 within 3
press key Right
key Up 0.3
until hero 3 3
until hero 11 2
release key Right
# Up past the gold.
until Platform 13 3 within 10
until Platform 13 2 within 10
key Right until hero 13
until hero 13 6 within 10
key Right until hero 17 6
until hero 17 6 Idle
key Left until hero 14 6
until Idle
# And once more, to the other side.
until Platform 13 5 within 10
until Platform 13 4 within 10
until Platform 13 5 within 10
until Platform 13 6 within 10
press key Left
until hero 13 6
key Up 0.2
until hero 8 6
key Up 0.3
until gold 18 of 22 within 5
release key Left
# Home.
key Right until hero 8 2 within 10
until Idle
press key Right
until hero 11 2
key Up 0.4
until outcome Success within 20
expect stars 3
