until progress within 5
ask level 24-hole-in-one
until hero 1 7 Idle within 12
# Below the ball, and back.
key Right until hero 5 6 within 6
key Left until hero 4 6
key Left 0.2
until Ball 5 6 within 5
until Idle
wait 1
# Over it. Both heaps are in its way; the gold in the lawn is not.
press key Right
wait 0.1
key Up 0.5
until gold 2 of 36 within 8
until gold 4 of 36 within 8
release key Right
until Idle
press key Left
until hero 8 6
wait 0.1
key Up 0.6
until hero 5 6 within 5
release key Left
wait 1
key Right until Ball 8 6 within 6
until Door 21 8 within 12
# Behind the door.
press key Right
until hero 18 6 within 10
key Up 0.3
until hero 24 6 within 8
key Up 0.2
wait 0.8
release key Right
key Left until hero 22 6
until Idle
press key Left
key Up 0.3
until hero 19 7 within 4
release key Left
# Now the lawn.
key Left until hero 15 6 within 5
until Idle
key Down until hero 15 5
until Idle
key Left until hero 13 5 within 6
until Idle
press key Left
key Up 0.3
until hero 11 6
release key Left
key Left until hero 10 6
until Idle
key Down until hero 10 5
until Idle
key Left until hero 9 5 within 4
until Idle
# Down where the level began.
press key Left
key Up 0.3
until hero 7 6
release key Left
key Left until hero 3 6
until Idle
key Down until hero 3 1 within 12
key Left until gold 24 of 36 within 5
key Right until outcome Success within 15
expect stars 3
