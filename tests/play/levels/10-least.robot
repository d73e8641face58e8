until progress within 5
ask level 10-dig-first-pull-later
until hero 3 5 Idle within 12
# A road through the wall of earth, then the switch.
key Right until hero 9 5 within 20
key Left until hero 2 5
key E
press key Right
until hero 11 5
key Up 0.5
until hero 13 6
key Up 0.3
until hero 20 7 within 5
release key Right
until Idle
key Down until hero 20 5 within 4
key Left until outcome Success within 20
expect stars 2
