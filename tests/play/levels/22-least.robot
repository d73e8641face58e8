until progress within 5
ask level 22-one-of-them-is-yours
until hero 5 6 Idle within 12
# The dynamite into its hole, and away from it.
key Right until hero 14 6 within 12
key Left until hero 11 6 within 5
wait 1.5
key Right until hero 14 4 within 8
until Idle
# Past the other one, and home.
key Left until outcome Success within 30
expect stars 1
