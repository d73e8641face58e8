until progress within 5
ask level 24-hole-in-one
until hero 1 7 Idle within 12
# Never mind the ball: there is earth behind the second heap.
key Right until hero 17 6 within 20
until Idle
key Down until hero 17 1 within 12
key Left until outcome Success within 20
expect stars 1
