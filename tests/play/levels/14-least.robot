until progress within 5
ask level 14-eat-your-cover-last
until hero 2 5 Idle within 12
# Down beside the ledge, and home below it.
key Right until hero 5
until hero 5 1 Idle within 3
key Left until outcome Success within 20
expect stars 0
