until progress within 5
ask level 01-good-morning
until hero 1 3 Idle within 12
press key Right
until hero 5
key Up
until hero 7
key Up 0.3
# Run through the gap instead of jumping along the arc of gold above it.
until hero 12 4
key Up 0.3
until hero 17 3
release key Right
until outcome Success within 10
expect stars 2
