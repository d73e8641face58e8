until progress within 5
ask level 21-a-floor-to-eat
until hero 3 5 Idle within 12
key Left until hero 1 5 within 3
# The last tile first.
key Right until hero 11 5 within 5
until Idle
key Left until hero 10 5 within 4
until Idle
key Down until hero 10 1 within 4
until Idle
# The trampoline into the corner, and up through the stone that lets nobody down.
press key Left
until TrampolineCart 4 1 within 5
key Up 0.3
until hero 3 5 within 5
release key Left
until Idle
key Right until hero 6 5 within 4
until Idle
key Down until hero 6 1 within 4
until Idle
key Right until outcome Success within 12
expect stars 3
