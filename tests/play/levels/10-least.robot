until progress within 5
ask level 10-dig-first-pull-later
until hero 3 3 Idle within 12
# Through the soft floor at once.
key Right until hero 4 3
wait 0.3
key Down until hero 4 1
key Right until outcome Success within 20
expect stars 1
