until progress within 5
ask level 26-where-you-have-dug
until hero 3 6 Idle within 12
# The spikes go in while he digs. There lies a piece, and gold below it.
key Right until hero 10 6 within 12
key Down until hero 10 5 within 4
until Idle
until TimedSpikes 12 6 there within 9
until TimedSpikes 12 6 away within 9
# The spikes are in: onto the second heap, and up to the ledge.
press key Right
key Up 0.3
until hero 13 6 within 5
key Up 0.3
until hero 14 7
wait 0.1
key Up 0.3
until hero 17 8 within 4
release key Right
until Idle
key Left until hero 16 8
# Down into the heap, and there he waits.
key Left until hero 14 8 within 4
until Idle
key Down until hero 14 6 within 4
until PathEnemy 24 7 within 9
until PathEnemy 23 7 within 9
key Right until hero 19 6 within 6
# Behind the radish into the gold in its floor, and below it.
until PathEnemy 21 7 within 9
until PathEnemy 23 7 within 9
key Right until hero 22 6 within 6
until Idle
key Down until hero 22 5 within 4
until PathEnemy 22 7 within 12
until PathEnemy 21 7 within 12
wait 0.2
press key Right
key Up 0.3
until hero 28 6 within 6
release key Right
wait 0.7
key Left until hero 27 6
until Idle
key Down until hero 27 1 within 8
key Left until outcome Success within 20
expect stars 3
