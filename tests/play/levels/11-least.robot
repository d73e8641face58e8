until progress within 5
ask level 11-down-the-shaft
until hero 7 7 Idle within 12
# The pillar below the dynamite: dig, and step back.
key Right until hero 10 7
key Left until hero 9 7
until Dynamite 10 7
wait 0.3
# On with it, and down the nearest shaft.
key Right until Dynamite 17 6 within 9
until Dynamite 17 4
wait 1
key Right until hero 20 4 within 9
key Left until hero 19 4
until Idle
wait 0.2
key Down until hero 19 1 within 5
key Left until outcome Success within 20
expect stars 1
