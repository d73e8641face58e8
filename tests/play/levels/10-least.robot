until progress within 5
ask level 10-time-waits-for-no-dog
until hero 17 5 Idle within 12
press key Left
until hero 16 5
key Up 0.3
until hero 8 5
key Up 0.4
until hero 4 5 within 5
release key Left
until Idle
wait 0.2
# Pull, and dig in a hurry.
key E
wait 0.2
press key Right
wait 0.2
key Up 0.4
until hero 11 5
release key Right
until Idle
key Down until hero 11 3 within 5
key Left until outcome Success within 9
expect stars 2
