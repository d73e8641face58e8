until progress within 5
ask level 26-hole-sweet-hole
until hero 3 5 Idle within 12
key Left until hero 1 5 within 4
# The spikes go in while he digs. Where the heap was, none come out.
key Right until hero 11 5 within 12
until Idle
key Right until hero 12 5 within 3
until Idle
until TimedSpikes 13 5 there within 9
until TimedSpikes 13 5 away within 9
key Right until hero 17 5 within 5
until Idle
# Behind the radish, into the gold in its floor, and below it.
until PathEnemy 22 6 within 20
until PathEnemy 23 6 within 15
key Right until hero 22 5 within 4
until Idle
key Down until hero 22 4 within 3
until Idle
until PathEnemy 20 6 within 20
press key Right
key Up 0.3
until hero 26 5 within 4
release key Right
until Idle
# The last hole is home.
key Down until hero 26 1 within 4
until Idle
key Left until hero 24 1 within 4
until outcome Success within 9
expect stars 3
