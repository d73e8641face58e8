until progress within 5
ask level 08-dig-in
until hero 15 6 Idle within 12
# One walks between two holes. Here is room to jump onto his head.
until Walker 12 6
until Walker 13 6
press key Left
key Up 0.3
until hero 10 5 within 5
release key Left
until Idle
# The other one turns at the hole. After him, and dug in before he is back.
until Walker 9 6 within 12
until Walker 7 6
press key Left
key Up 0.3
until hero 6 6
release key Left
key Left until hero 5 6
until Idle
key Down until hero 5 3 within 9
# There is a third one, and under the hole there is room to jump.
until Walker 6 3 within 20
key Up 0.4
until hero 5 5
until hero 5 3 within 3
key Right until outcome Success within 20
expect stars 2
