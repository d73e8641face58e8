until progress within 5
ask level 27-out-of-the-way
until hero 10 5 Idle within 12
# The gold below the dynamite, and back.
press key Right
until hero 14 5
key Up 0.3
until hero 16 6 within 5
release key Right
until Idle
key Left until hero 13 5 within 4
until Idle
# Over the heap to the lever.
press key Left
until hero 8 5
key Up 0.3
until hero 7 6
key Up 0.3
until hero 6 7
wait 0.05
key Up 0.3
until hero 4 8 within 3
release key Left
until Idle
key Left until hero 3 8
until Idle
wait 0.3
key E
wait 0.2
# Take the heap away, then oneself: the seeds fly over the floor.
key Right until hero 6 7 within 4
until Idle
key Down until hero 6 6
until Idle
key Left until hero 2 5 within 5
# The next seed opens the wall. After the one that follows, behind it.
wait 7
press key Right
until hero 5 5
key Up 0.3
until hero 14 5 within 8
key Up 0.3
until hero 23 5 within 8
release key Right
# Home between two more.
press key Left
until hero 19 5
key Up 0.3
until hero 9 5 within 8
release key Left
wait 1.9
press key Left
until hero 8 5 within 8
key Up 0.3
until hero 4 5 within 4
release key Left
key Right until hero 5 5
until Idle
key Down until hero 5 1 within 8
key Right until gold 20 of 20 within 8
key Left until outcome Success within 15
expect stars 3
