until progress within 5
ask level 15-saw-off-the-branch
until hero 14 5 Idle within 12
# Across when he has just gone up the branch, up the step, and through it.
until Spider 9 7 within 30
press key Left
until hero 13 5
wait 0.05
key Up 0.4
until hero 10 5
key Up 0.3
until hero 6 6 within 5
release key Left
until Idle
# Now he stays up there. Down through the gold, and over to the lever and what hides behind it.
key Down until hero 6 5
until Idle
key Right until hero 7 5 within 3
press key Left
until hero 6 5
key Up 0.4
until hero 1 5 within 5
release key Left
key Right until hero 3 5
until Idle
wait 0.2
key E
until Door 3 2 within 3
# Down, and below the island.
key Right until hero 9 2 within 9
key Left until outcome Success within 20
expect stars 3
