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
# Jump over the second box, and push it on.
press key Left
until hero 7 2
key Up 0.3
until hero 5 2 within 4
release key Left
until Idle
press key Right
until outcome Success within 20
expect stars 2
