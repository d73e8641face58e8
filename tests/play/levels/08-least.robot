until progress within 5
ask level 08-dig-in
until hero 14 6 Idle within 12
# He turns at the hole. After him, over it, and dug in before he is back.
until Walker 10 6
until Walker 11 6
until Walker 10 6
press key Left
until hero 13 6
key Up 0.3
until hero 7 6
release key Left
key Left until hero 5 6
until Idle
key Down until hero 5 3 within 9
# There is another one, and under the hole there is room to jump.
until Walker 6 3 within 20
key Up 0.4
until hero 5 5
until hero 5 3 within 3
key Right until outcome Success within 20
expect stars 2
