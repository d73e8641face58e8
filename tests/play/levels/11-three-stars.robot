until progress within 5
ask level 11-down-the-shaft
until hero 4 5 Idle within 12
# The pillar below the dynamite: dig, and step back.
key Right until hero 8 5
key Left until hero 7 5
until Dynamite 8 5
# Out of the tunnel: it is a step to the piece above.
key Right until Dynamite 11 5 within 10
wait 0.2
press key Up
wait 0.2
press key Right
until hero 11 6
release key Up
release key Right
until hero 11 6 Idle
press key Left
key Up 0.3
until hero 9 7
release key Left
wait 0.5
# On, and down the shaft; then after it.
key Right until hero 10
until hero 10 5 Idle
key Right until Dynamite 13 within 15
wait 2
press key Right
until gold 12 of 24 within 8
release key Right
press key Left
until hero 9 1
key Up 0.3
until outcome Success within 20
expect stars 3
