until progress within 5
ask level 17-a-step-with-wings
until hero 2 2 Idle within 12
# The first heap lies under a ledge, and is good for nothing else.
key Right until hero 7 2 within 5
until Idle
# Onto the second one, and from there over the first head.
press key Right
until hero 8 2
wait 0.1
key Up 0.1
until hero 10 3 within 2
release key Right
until Idle
press key Left
key Up 0.3
until hero 4 5 within 9
release key Left
until Idle
# Back onto the heap, and over the second head.
key Right until hero 6 5
until Idle
press key Right
until hero 7 5
release key Right
until hero 7 2 Idle within 4
press key Right
until hero 8 2 within 4
wait 0.1
key Up 0.1
until hero 10 3 within 2
release key Right
until Idle
press key Right
key Up 0.3
until hero 18 5 within 4
release key Right
# Only now the heap, then home.
key Left until hero 10 2 within 9
press key Right
until hero 18 2 within 9
key Up 0.2
until outcome Success within 9
expect stars 3
