until progress within 5
ask level 06-first-stone-last
until hero 2 5 Idle within 12
# Into the gap and home.
key Right until hero 4
until hero 4 4 Idle
key Right until outcome Success within 20
expect stars 1
