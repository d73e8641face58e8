until progress within 5
ask level 04-sour-company
until hero 2 3 Idle within 12
# Over his head and out before he turns.
until Walker 9 1
until Walker 7 1
press key Right
until hero 5
key Up 0.3
until hero 9 1
key Up 0.3
until hero 10 2 Running
key Up 0.3
until outcome Success within 20
expect stars 2
