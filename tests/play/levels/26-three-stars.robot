until progress within 5
ask level 26-where-you-have-dug
until hero 3 6 Idle within 12
# As soon as the spikes go in: into the first heap, and down to the piece.
key Right until hero 6 6
until PathEnemy 25 7
until PathEnemy 26 7
key Right until hero 10 6 within 5
until Idle
key Down until hero 10 5 within 4
until PathEnemy 21 7 within 9
# With the next pause onto the second heap, and up to the ledge.
until PathEnemy 24 7 within 9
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
key Left until gold 6 of 24
key Right until hero 17 8
# With another one back, and down into the heap.
until PathEnemy 21 7 within 9
until PathEnemy 22 7 within 9
key Left until hero 14 7 within 3
until Idle
key Down until hero 14 6
until Idle
# Behind the radish into the gold in his floor, and below him.
until PathEnemy 22 7 within 12
until PathEnemy 21 7 within 9
key Right until hero 19 6 within 6
until PathEnemy 23 7 within 9
wait 0.5
key Right until hero 22 6 within 6
until Idle
key Down until hero 22 5 within 4
until PathEnemy 22 7 within 12
until PathEnemy 21 7 within 12
wait 0.2
press key Right
key Up 0.3
until hero 28 6
release key Right
wait 0.5
key Left until hero 27 6
until Idle
key Down until hero 27 1 within 8
key Left until outcome Success within 20
expect stars 3
