until progress within 5
ask level 01-good-morning
until hero 1 3 Idle within 12
# Jump up the stones and along the arc of gold.
press key Right
until hero 4
key Up 0.3
until hero 7
key Up 0.3
until hero 10
key Up 0.3
until gold 12 of 18 within 3
release key Right
# Go back for the gold in the gap, and jump out again.
key Left until hero 11 3
wait 0.3
press key Right
key Up 0.3
until hero 12 4
key Up 0.3
# The way home is down the well.
until hero 17 3
release key Right
until outcome Success within 10
expect stars 3
