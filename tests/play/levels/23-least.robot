until progress within 5
ask level 23-boxes-first
until hero 11 5 Idle within 12
# The gold in the floor first. There is a way home below it, but none for boxes.
key Right until hero 12 5
until Idle
key Down until hero 12 1 within 8
key Right until gold 4 of 24
key Left until outcome Success within 15
expect stars 1
