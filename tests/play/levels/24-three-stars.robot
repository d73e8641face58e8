until progress within 5
ask level 24-hole-in-one
until hero 6 3 Idle within 12
# The ball stops at a half stone. The plate is further on, past the planks.
key Right until Ball 10 3 within 5
until Idle
press key Left
until hero 5 3
key Up 0.4
until hero 3 3 within 4
release key Left
until Idle
# Dig up all the gold in the lawn on the way to the plate. The ball drops behind Pelko.
press key Right
key Up 0.4
until hero 5 3 within 4
release key Right
until Idle
key Right until hero 6 3 within 3
until Idle
key Down until hero 6 2 within 3
key Right until hero 12 2 within 15
until Idle
# Jump up through the planks, and over the ball.
key Up 0.3
until Idle
press key Left
key Up 0.4
until hero 11 3 within 3
release key Left
until Idle
press key Left
key Up 0.5
until hero 7 2 within 5
release key Left
until Idle
press key Right
until Ball 14 1 within 12
until Door 16 4 within 3
# The ball is the step up to the gate.
key Up 0.3
until outcome Success within 9
expect stars 3
