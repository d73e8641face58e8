until progress within 5
ask level 18-open-it-from-inside
until hero 8 6 Idle within 12
key Left until hero 7 6
until Idle
key Down until hero 7 2 within 10
state
press key Right
until hero 11 2
key Up 0.4
until outcome Success within 20
expect stars 1
