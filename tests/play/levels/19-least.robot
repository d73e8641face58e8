until progress within 5
ask level 19-better-dig
until hero 5 11 Idle within 12
# Down with the floor, and with the next one.
key Right until hero 8 11
until hero 8 5 Idle within 20
# The only way on is earth.
key Right until hero 14 5 within 15
wait 0.6
key Down until hero 14 1 within 10
key Left until outcome Success within 20
expect stars 1
