until progress within 5
ask level 24-hole-in-one
until hero 3 2 Idle within 12
# The ball stops at the half stone, and the plate lies right below.
key Right until Ball 8 2 within 5
until Idle
# All the gold of the lawn, from its far end to the ball: that is the road.
key Left until hero 2 2
until Idle
key Down until hero 2 1 within 3
key Right until hero 11 1 within 12
until Idle
wait 0.3
# It fell behind him. Up through the planks, over the half stone and the ball, and push.
key Left until hero 10 1
until Idle
key Up 0.3
until hero 10 2 Idle within 3
press key Left
key Up 0.3
until hero 6 1 within 5
release key Left
until Idle
press key Right
until Ball 11 1 within 9
until Door 13 4 within 3
until hero 10 1 within 5
release key Right
until Idle
key Up 0.3
until hero 10 2 Idle within 3
press key Right
key Up 0.3
until outcome Success within 9
expect stars 3
