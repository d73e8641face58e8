until progress within 5
ask level 24-hole-in-one
until hero 1 7 Idle within 12
# Straight down.
key Right until hero 3 7 within 6
until Idle
key Down until hero 3 1 within 12
key Right until outcome Success within 15
expect stars 1
