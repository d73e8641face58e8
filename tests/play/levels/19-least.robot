until progress within 5
ask level 19-better-dig
until hero 5 11 Idle within 12
# Down with every floor, but for one stop.
key Right until hero 8 11
until hero 8 8 Idle within 12
key Right until gold 4 of 26 within 10
until Idle
key Left until hero 9 8
until hero 9 5 Idle within 12
until hero 9 1 Idle within 12
key Right until gold 8 of 26
key Left until outcome Success within 20
expect stars 1
