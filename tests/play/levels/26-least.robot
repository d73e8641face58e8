until progress within 5
ask level 26-hole-sweet-hole
until hero 2 5 Idle within 12
# Behind the radish, into the gold in its floor, and below it.
key Right until hero 8 5 within 6
until Idle
key Down until hero 8 4 within 3
until Idle
until PathEnemy 7 6 within 20
press key Right
key Up 0.3
until hero 13 5 within 4
release key Right
until Idle
key Right until hero 14 5 within 3
until Idle
key Down until hero 14 1 within 4
until Idle
# The heap is in the way, so they come out while he digs. Where it was, they don't.
key Left until hero 13 1 within 5
until Idle
until TimedSpikes 12 1 there within 9
until TimedSpikes 12 1 away within 9
wait 1.5
key Left until hero 10 1 within 5
until Idle
until TimedSpikes 8 1 there within 9
wait 0.5
until TimedSpikes 8 1 away within 9
key Left until outcome Success within 9
expect stars 1
