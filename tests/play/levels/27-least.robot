until progress within 5
ask level 27-out-of-the-way
until hero 13 5 Idle within 12
# The gold below the dynamite, and back.
press key Right
key Up 0.3
until hero 16 6 within 5
release key Right
until Idle
# Through the heap, and back to the lever.
press key Left
until hero 9 5
key Up 0.3
until hero 7 6 within 5
release key Left
until Idle
key Right until hero 10 5 within 4
until Idle
wait 0.3
key E
# He keeps his head down until the wall is open.
wait 5
# And quiet.
key E
press key Right
until hero 14 5
key Up 0.3
until hero 23 1 within 8
release key Right
key Left until outcome Success within 20
expect stars 2
