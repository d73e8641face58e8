until progress within 5
ask level 11-down-the-shaft
until hero 6 7 Idle within 12
press key Left
key Up 0.3
until hero 1 7 within 5
release key Left
until Idle
press key Right
until hero 3 7
key Up 0.4
until hero 7 7 within 5
release key Right
until Idle
# Through the pillar below the dynamite, and see where it belongs.
key Right until hero 13 7 within 9
until Dynamite 8 7 within 5
key Left until hero 9 7
until Idle
# It is a step to the piece on the shelf.
press key Left
key Up 0.3
until hero 8 8
release key Left
until Idle
wait 0.3
press key Right
key Up 0.4
until hero 11 9
release key Right
until Idle
# Over it, and push.
key Left until hero 6 7 within 5
until Idle
key Right until Dynamite 15 4 within 15
wait 2
key Right until hero 19 4 within 9
until Idle
key Up 0.3
until Idle
press key Left
key Up 0.3
until hero 17 4 within 3
release key Left
until Idle
key Left until hero 17 4
until Idle
key Down until hero 17 1 within 5
key Left until outcome Success within 9
expect stars 3
