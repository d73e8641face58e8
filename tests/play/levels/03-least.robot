until progress within 5
ask level 03-the-same-sign
until hero 2 2 Idle within 12
press key Right
until hero 4 2
key Up 0.3
until hero 9 2
key Up 0.3
until hero 13 3 within 3
release key Right
until Idle
key E
press key Right
until outcome Success within 20
