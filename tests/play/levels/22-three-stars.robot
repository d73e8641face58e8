until progress within 5
ask level 22-one-of-them-is-yours
until hero 5 6 Idle within 12
# Over the spikes and back.
press key Left
until hero 3 6
key Up 0.3
until hero 1 6
release key Left
until Idle
press key Right
key Up 0.3
until hero 4 6
# The dynamite into its hole, and away from it.
until hero 14 6 within 12
release key Right
key Left until hero 11 6 within 5
wait 1.5
key Right until hero 14 4 within 8
until Idle
# The last carrot is for the other one.
key Right until DynamiteCart 21 2 within 20
until Idle
press key Right
key Up 0.3
until hero 21 3 within 4
release key Right
key Left until hero 17 2 within 5
wait 1.5
key Right until hero 24 1 within 6
until Idle
press key Left
until hero 21 1
key Up 0.3
until outcome Success within 30
expect stars 3
