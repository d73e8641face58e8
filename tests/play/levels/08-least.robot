until progress within 5
ask level 08-dig-in
until hero 23 5 Idle within 12
# He turns at the first hole. After him, as far as the gold on the left.
until Walker 20 5
until Walker 18 5
press key Left
until hero 21 4
key Up 0.3
until hero 14 5
release key Left
until Walker 8 5
key Left until hero 10 5
until Walker 6 5
key Left until hero 8 5
# Dug in, and out below.
until Idle
key Down until hero 8 1 within 9
key Right until outcome Success within 20
expect stars 2
