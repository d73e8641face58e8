until progress within 5
ask level 10-dig-first-pull-later
until hero 3 5 Idle within 12
# A road through the wall of earth, and the gold behind it. The rock beside the golden step is a curtain.
key Right until hero 12 4 within 20
until Idle
press key Left
key Up 0.3
until hero 10 5
release key Left
press key Right
until hero 11 5
key Up 0.5
until hero 13 6
key Up 0.3
until hero 14 7
release key Right
until Idle
key Left until hero 13 7
until Idle
key Down until hero 13 5
key Right until hero 15 5
until Idle
# Back to the switch, and now run: behind the curtain is a ladder.
press key Left
until hero 13 5
key Up 0.4
until hero 2 5 within 9
release key Left
key E
press key Right
until hero 11 5
key Up 0.4
until hero 16 5
release key Right
key Up 0.3
until hero 16 6 Idle within 2
key Up 0.3
until hero 16 7 Idle within 2
press key Right
until hero 21 7 within 4
release key Right
# Down through the soft floor, and home.
key Left until hero 20 7
until Idle
key Down until hero 20 5 within 4
press key Left
until hero 19 1 within 6
release key Left
key Right until hero 21 1
key Left until outcome Success within 20
expect stars 3
