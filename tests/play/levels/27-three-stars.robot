until progress within 5
ask level 27-out-of-the-way
until hero 13 5 Idle within 12
# The gold below the dynamite, and back.
press key Right
key Up 0.3
until hero 16 6 within 5
release key Right
until Idle
# Over the heap to the ledge.
press key Left
until hero 9 5
key Up 0.3
until hero 8 6
key Up 0.3
until hero 7 7
wait 0.05
key Up 0.3
until hero 4 8 within 3
release key Left
until Idle
# Down to the stone dog. Below its chin the rock is a curtain.
key Right until hero 7 7 within 4
until Idle
key Left until hero 2 5 within 5
wait 0.7
# The heap, and the lever.
press key Right
until hero 5 5
key Up 0.3
until hero 7 6 within 4
until hero 10 5 within 4
release key Right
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
expect stars 3
