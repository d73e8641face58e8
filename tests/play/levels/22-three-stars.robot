until progress within 5
ask level 22-one-of-them-is-yours
until hero 5 5 Idle within 12
key Left until hero 1 5
# Run past the first hanging carrot, and push the dynamite until it drops into its hole.
key Right until DynamiteCart 14 5 within 12
until DynamiteCart 14 4 within 3
# Step under the next carrot, and run back. The carrot falls and sets off the dynamite.
key Right until hero 14 within 4
key Left until hero 11 5 within 5
wait 1.5
key Right until hero 14 2 within 6
until Idle
press key Right
key Up 0.3
until hero 15 1 within 3
release key Right
until Idle
# Push the other dynamite through the low tunnel to the wall.
key Left until DynamiteCart 6 1 within 12
until Idle
# The last carrot only falls if Pelko jumps onto the dynamite.
press key Left
key Up 0.3
until hero 6 2 within 4
release key Left
key Right until hero 10 1 within 5
wait 1.5
key Left until outcome Success within 12
expect stars 3
