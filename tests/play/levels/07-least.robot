until progress within 5
ask level 07-the-soft-doorstep
until hero 8 4 Idle within 12
# Through the doorstep at once.
key Right until hero 12 4
until Idle
wait 0.3
key Down until hero 12 1 within 8
press key Right
until hero 20 1 within 20
key Up 0.3
until hero 21 2 Running
key Up 0.3
until hero 22 3 Running
key Up 0.3
until outcome Success within 20
release key Right
expect stars 1
