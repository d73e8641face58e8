until progress within 5
ask level 24-hole-in-one
until hero 6 3 Idle within 12
# The ball stops at a half stone; the plate is beyond it, below the lawn.
key Right until Ball 10 3 within 5
until Idle
# Under the ball and on to the plate. It drops behind him.
key Down until hero 9 2 within 3
key Right until hero 12 2 within 9
until Ball 10 2 within 3
until Idle
# Up through the planks, over the half stone and the ball, and push.
key Up 0.3
until Idle
press key Left
key Up 0.4
until hero 11 3 within 3
release key Left
until Idle
press key Left
key Up 0.5
until hero 8 4 within 5
release key Left
until Idle
key Right until hero 8 3 within 2
until Idle
key Down until hero 8 2 within 3
until Idle
press key Right
until Ball 14 1 within 9
until Door 16 4 within 3
# The ball is the step up to the gate.
key Up 0.3
until outcome Success within 9
expect stars 1
