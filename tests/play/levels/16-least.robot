until progress within 5
ask level 16-straight-down
until hero 7 13 Idle within 12
# Straight down.
key Right until hero 11 13
wait 0.2
key Down until outcome Success within 30
expect stars 1
