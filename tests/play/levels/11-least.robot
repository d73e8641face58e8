until progress within 5
ask level 11-handle-with-paws
until hero 5 7 Idle within 12
# Dig away the pillar below the dynamite, and push the dynamite down the existing shaft.
key Right until hero 11 7 within 9
key Left until hero 9 7
until Idle
until Dynamite 11 7
wait 0.3
key Right until Dynamite 15 4 within 15
wait 2
key Right until hero 17 4 within 9
until Idle
wait 0.2
key Down until hero 17 1 within 5
key Right until outcome Success within 20
expect stars 1
