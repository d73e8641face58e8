until progress within 5
ask level 12-once-only
until hero 13 7 Idle within 12
# Right first: there is no way back.
key Right until hero 21 7
wait 0.3
key Down until hero 21 5
key Left until outcome Success within 20
expect stars 1
