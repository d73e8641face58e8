until progress within 5
ask level 17-a-step-with-wings
until hero 1 7 Idle within 12
# Behind him onto the lawn. Near the ledge his head is the step.
key Right until hero 4 5
until hero 4 5 Idle
until PathEnemy 6 6 within 10
until PathEnemy 7 6 within 10
press key Right
key Up 0.3
until hero 6 6
release key Right
until PathEnemy 8 6
press key Right
until hero 7 6
key Up 0.2
until hero 11 8
release key Right
until hero 11 8 Idle
# Along the arc.
press key Right
until hero 12 8
wait 0.1
key Up 0.4
until hero 17 8
release key Right
until hero 17 8 Idle
# Only now the lawn, and down behind it.
key Left until hero 3 5
until Idle
key Right until gold 20 of 26 within 20
until hero 10 5 Idle
press key Right
key Up 0.4
until hero 12 6
release key Right
key Down until hero 12 3 within 10
key Right until gold 22 of 26
key Left until outcome Success within 20
expect stars 3
