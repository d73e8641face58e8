until progress within 5
ask level 24-hole-in-one
until hero 3 2 Idle within 12
# The ball stops at the half stone, and the plate lies right below.
key Right until Ball 8 2 within 5
until Idle
# Under it. It drops behind him.
key Down until hero 7 1 within 3
key Right until hero 10 1 within 9
until Ball 8 1 within 3
until Idle
key Up 0.3
until hero 10 2 Idle within 3
# Over the half stone and the ball, and push.
key Left Up until hero 9 3
until Idle
press key Left
key Up 0.5
until hero 6 2 within 5
release key Left
until Idle
key Down until hero 6 1 within 3
until Idle
press key Right
until Ball 11 1 within 9
until hero 10 1 within 5
release key Right
until Door 13 4 within 3
until Idle
key Up 0.3
until hero 10 2 Idle within 3
press key Right
key Up 0.3
until outcome Success within 9
expect stars 2
