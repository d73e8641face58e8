until progress within 5
ask level 22-one-of-them-is-yours
until hero 4 5 Idle within 12
# On below the first two, with the dynamite to the wall.
key Right until DynamiteCart 17 5 within 15
until Idle
wait 1
# Onto it, and away: the third one does the rest.
press key Right
key Up 0.3
until hero 17 6
release key Right
press key Left
wait 1.4
release key Left
wait 1.5
# What lay behind the wall.
press key Right
until hero 21 4 within 10
wait 0.6
key Up 0.3
wait 0.6
release key Right
press key Left
until hero 20 4
key Up 0.3
until hero 17 5 within 5
release key Left
# The gold in the floor.
key Left until hero 13 5
until Idle
key Down until hero 13 4
until Idle
key Left until hero 12 4
until Idle
press key Left
key Up 0.3
until hero 9 5
release key Left
key Left until hero 8 5
until Idle
key Down until hero 8 4
until Idle
press key Left
key Up 0.3
until hero 5 5
release key Left
key Left until hero 2 5
until Idle
key Down until hero 2 1 within 8
press key Right
until hero 7 1
key Up 0.2
until outcome Success within 20
expect stars 3
