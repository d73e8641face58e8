until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Over the top, onto his head, and on.
press key Right
until hero 4 5
wait 0.1
key Up 0.3
until hero 13 1 within 6
key Up 0.3
until hero 13 2 Running
key Up 0.3
until hero 20 1 within 6
key Up 0.3
until hero 20 2 Running
key Up 0.3
until hero 23 3
key Up 0.2
until outcome Success within 20
expect stars 2
