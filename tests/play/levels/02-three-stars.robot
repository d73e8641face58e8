until progress within 5
ask level 02-good-earth
until hero 4 5 Idle within 12
# Take the gold in the yard, then dig down through the lawn.
key Right until hero 9
key Left until hero 7
wait 0.3
key Down until hero 7 3
# Dig through the earth into the cave, then down again.
key Right until hero 14
wait 0.3
key Down until hero 14 1
key Left until gold 18 of 18
key Right until outcome Success within 20
expect stars 3
