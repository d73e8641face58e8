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
# Now the lawn.
key Right until hero 11 2 within 8
until Idle
key Down until hero 11 1
until Idle
key Right until hero 14 1 within 5
until Idle
press key Right
key Up 0.3
until hero 18 2 within 5
# Over the ball, and through the door.
key Up 0.3
until outcome Success within 12
expect stars 3
