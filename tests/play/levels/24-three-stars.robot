until progress within 5
ask level 24-hole-in-one
until hero 1 7 Idle within 12
# Through the earth below the ball, and through both heaps. The gold in the lawn stays where it is.
key Right until hero 17 6 within 20
until Idle
# Over the ball, and push it.
press key Left
until hero 7 6 within 8
wait 0.1
key Up 0.5
until hero 4 6 within 5
release key Left
until Idle
key Right until Ball 8 6 within 6
until Door 21 8 within 12
# Now the lawn.
key Right until hero 12 6 within 8
until Idle
key Down until hero 12 5
until Idle
key Right until hero 14 5 within 5
until Idle
press key Right
key Up 0.3
until hero 18 6 within 5
key Up 0.3
until hero 20 7 within 8
release key Right
until Idle
# Behind the door, from above.
until Walker 23 6 within 8
until Walker 22 6 within 8
key Right until hero 24 6 within 8
key Up 0.2
wait 0.8
key Left until hero 22 6
until Idle
key Down until hero 22 5
until Idle
key Right until hero 23 5 within 4
until Idle
key Down until hero 23 1 within 8
key Left until outcome Success within 20
expect stars 3
