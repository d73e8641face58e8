until progress within 5
ask level 24-hole-in-one
until hero 1 3 Idle within 12
# Through the earth below the ball, and through both heaps. The gold in the lawn stays where it is.
key Right until hero 17 2 within 20
until Idle
press key Left
until hero 7 2 within 8
wait 0.1
key Up 0.5
until hero 4 2 within 5
release key Left
until Idle
key Right until Ball 8 2 within 6
until Door 21 4 within 12
# Never mind the gold in the lawn.
press key Right
until hero 18 2 within 8
key Up 0.3
until outcome Success within 12
expect stars 1
