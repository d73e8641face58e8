until progress within 5
ask level 11-down-the-shaft
until hero 6 7 Idle within 12
# Through the pillar, and back without a thought: down the wrong shaft.
key Right until hero 13 7 within 9
key Left until Dynamite 5 4 within 9
wait 2
key Left until hero 5 4 within 5
until Idle
key Left until hero 2 4
until Idle
key Down until hero 2 1 within 5
key Right until outcome Success within 20
expect stars 1
