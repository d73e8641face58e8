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
# On along the ledge, and down where it ends.
until hero 20 6 within 12
release key Right
until Idle
key Down until hero 20 1 within 10
key Left until outcome Success within 20
expect stars 1
