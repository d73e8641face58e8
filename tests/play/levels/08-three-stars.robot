until progress within 5
ask level 08-dig-in
until hero 14 6 Idle within 12
# The wall on the right is a curtain.
key Right until hero 17 6
until Idle
key Left until hero 13 6
until Idle
# He turns at the hole. After him, and into the floor until he has been here.
until Walker 10 6
until Walker 11 6
until Walker 10 6
press key Left
key Up 0.3
until hero 9 6
release key Left
key Left until hero 8 6
until Idle
key Down until hero 8 5 within 5
until Walker 7 6 within 20
until Walker 6 6
press key Left
key Up 0.3
until hero 6 6
release key Left
key Left until hero 5 6
until Idle
key Down until hero 5 3 within 9
# There is another one, and under the hole there is room to jump.
until Walker 6 3 within 20
key Up 0.4
until hero 5 5
until hero 5 3 within 3
key Right until hero 11 3
until Idle
key Right until outcome Success within 20
expect stars 3
