until progress within 5
ask level 17-a-step-with-wings
until hero 1 7 Idle within 12
# One sits in the ground, and throws up whoever steps on him.
key Right until hero 6 8 Running
until Idle
# The other one flies. Behind him onto the lawn: near the ledge his head is the step.
key Right until hero 9 5 within 6
until Idle
until PathEnemy 11 6 within 10
until PathEnemy 12 6 within 10
press key Right
key Up 0.2
until hero 10 6 within 3
release key Right
until PathEnemy 13 6 within 3
until PathEnemy 12 6 within 3
press key Right
key Up 0.2
until hero 15 8 within 4
release key Right
until hero 15 8 Idle
# Along the arc.
press key Right
until hero 16 8
wait 0.1
key Up 0.4
until hero 20 8
release key Right
until hero 20 8 Idle
# Only now the lawn, and down behind the gold on the right.
key Left until hero 11 6 within 9
until Idle
key Down until hero 11 5
key Right until hero 14 5 within 20
until Idle
press key Right
key Up 0.4
until hero 20 6 within 12
release key Right
until Idle
key Down until hero 20 1 within 10
key Left until outcome Success within 20
expect stars 3
