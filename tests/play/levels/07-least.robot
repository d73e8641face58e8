until progress within 5
ask level 07-the-soft-doorstep
until hero 3 5 Idle within 12
# Dig up the soft doorstep, and jump from there.
key Right until hero 8 5
until Idle
key Down until hero 8 4 within 5
until Idle
press key Right
key Up 0.3
until hero 13 5
release key Right
until Idle
press key Right
key Up 0.3
until hero 14 6
release key Right
until Idle
wait 0.2
key E
until Door 11 3 within 3
# The gap is the way home.
key Left until hero 8 4 within 5
key Right until outcome Success within 10
expect stars 2
