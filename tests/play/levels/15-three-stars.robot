until progress within 5
ask level 15-stay
until hero 3 5 Idle within 12
# Across when he has just gone up the branch, up the step, and through it.
until Spider 7 8 within 30
press key Right
until Running
wait 0.1
key Up 0.4
until hero 6 5
key Up 0.3
until hero 10 6 within 5
release key Right
until Idle
# Now he stays up there. Down through the gold, and over to the lever and what hides behind it.
key Down until hero 10 5
until Idle
key Left until hero 9 5 within 3
press key Right
until hero 10 5
key Up 0.4
until hero 15 5 within 5
release key Right
key Left until hero 13 5
until Idle
wait 0.2
key E
until Door 13 2 within 3
# Down, and below the island.
key Left until hero 7 2 within 9
key Right until outcome Success within 20
expect stars 3
