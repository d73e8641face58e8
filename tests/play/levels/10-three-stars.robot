until progress within 5
ask level 10-dig-first-pull-later
until hero 3 3 Idle within 12
# A road through the wall of earth.
key Right until hero 9 3 within 20
key Left until hero 2 3
key E
press key Right
until hero 12 3
key Up 0.3
until hero 13 4
key Up 0.3
until hero 21 5
release key Right
wait 0.2
key Right until hero 22 5
key E
key Left until hero 14 5
wait 0.3
key Left until hero 13
until hero 13 4 Idle
# Only now the golden step. The rock behind it is a curtain.
key Down until hero 13 3
key Right until hero 15 3
key Left until hero 4 3
wait 0.2
key Down until hero 4 1
key Left until hero 2 1
key Right until outcome Success within 20
expect stars 3
