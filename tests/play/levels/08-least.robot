until progress within 5
ask level 08-dig-in
until hero 25 5 Idle within 12
# Behind him to where the floor is thin.
until Walker 20 5
until Walker 18 5
press key Left
until hero 21 4
key Up 0.3
until hero 15 5
release key Left
key Left until hero 14 5
wait 0.3
key Down until hero 14 3
press key Left
until hero 13 2
release key Left
wait 0.3
key Down until hero 13 1
key Right until outcome Success within 20
expect stars 1
