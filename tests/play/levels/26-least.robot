until progress within 5
ask level 26-hole-sweet-hole
until hero 3 2 Idle within 12
# The spikes go in while he digs. Where the heap was, none come out.
key Right until hero 11 2 within 12
until Idle
key Right until hero 12 2 within 3
until Idle
until TimedSpikes 13 2 there within 9
until TimedSpikes 13 2 away within 9
key Right until hero 17 2 within 5
until Idle
# Behind the radish, into the gold in its floor, and below it.
until PathEnemy 22 3 within 15
until PathEnemy 23 3 within 15
key Right until hero 22 2 within 4
until Idle
key Down until hero 22 1 within 3
until Idle
until PathEnemy 20 3 within 9
press key Right
key Up 0.3
until outcome Success within 12
expect stars 2
