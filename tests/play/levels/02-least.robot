until progress within 5
ask level 02-good-earth
until hero 4 5 Idle within 12
key Right until hero 6
wait 0.3
key Down until hero 6 3
key Right until hero 14
wait 0.3
key Down until hero 14 1
key Right until outcome Success within 20
expect stars 1
