until progress within 5
ask level 17-a-step-with-wings
until hero 1 7 Idle within 12
# Over the head of the one in the ground, and onto that of the other one as soon as he comes.
key Right until hero 7 8
until hero 7 5 Idle within 5
until PathEnemy 9 6 within 10
until PathEnemy 11 6 within 10
press key Right
key Up 0.3
until hero 9 6 Running within 3
release key Right
until PathEnemy 13 6 within 9
until PathEnemy 12 6 within 9
press key Right
key Up 0.2
until hero 21 6 within 12
release key Right
until Idle
key Down until hero 21 1 within 10
key Left until outcome Success within 20
expect stars 1
