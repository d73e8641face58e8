until progress within 5
ask level 07-the-soft-doorstep
until hero 8 5 Idle within 12
# The lever, and through both doors.
press key Left
until hero 6 5
key Up 0.4
until hero 3 5
release key Left
until Idle
wait 0.2
key E
press key Right
until hero 3 5
key Up 0.3
until hero 18 5
release key Right
key Right until hero 19 5
wait 0.3
key Down until hero 19 3
press key Right
until hero 21 3
key Up 0.3
until hero 22 4
key Up 0.3
until hero 26 1 within 9
release key Right
key Left until outcome Success within 20
expect stars 2
