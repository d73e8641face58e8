until progress within 5
ask level 23-boxes-first
until hero 8 2 Idle within 12
# Push the first box (`Cart`) over the ice.
key Right until Cart 11 2 within 12
until Cart 17 1 within 8
until Idle
# Go back for the second box.
key Left until hero 6 2 within 20
until Idle
key Right until hero 7 2
until Box 6 2 within 4
until Idle
# Push the second box to the half stone, climb onto the box, and jump to the ledge.
key Left until Box 5 2 within 3
until Idle
press key Right
wait 0.2
release key Right
until Idle
press key Left
key Up 0.3
until hero 5 3 within 3
release key Left
until Idle
press key Left
key Up 0.3
until hero 3 4 within 3
release key Left
key Left until hero 1 4 within 3
until Idle
# Get behind the box, and push it on.
key Right until hero 5 3 within 5
until Idle
key Left until hero 4 2 within 5
until Idle
press key Right
until outcome Success within 20
expect stars 3
