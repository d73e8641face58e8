until progress within 5
ask level 20-three-ways-out
until hero 7 8 Idle within 12
# Into the nearest pit, and out through its floor.
key Left until gold 4 of 26 within 10
wait 0.6
key Right until gold 6 of 26 within 5
key Left until hero 4 5
until hero 4 5 Idle within 3
key Down until hero 4 1 within 10
press key Right
until hero 18 1 within 10
until outcome Success within 20
expect stars 1
