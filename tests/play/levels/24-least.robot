until progress within 5
ask level 24-hole-in-one
until hero 6 3 Idle within 12
# The ball stops at a half stone. The plate is further on, past the planks.
key Right until Ball 10 3 within 5
until Idle
# Dig under the ball and on towards the plate. The ball drops behind Pelko.
key Down until hero 9 2 within 3
key Right until hero 12 2 within 9
until Ball 10 2 within 3
until Idle
# Jump up through the planks, over the half stone and the ball, and push the ball.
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
