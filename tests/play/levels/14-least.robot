until progress within 5
ask level 14-eat-your-cover-last
until hero 3 3 Idle within 12
# Over the tunnel, and straight home.
key Right until hero 9 2 within 5
until Idle
key Up 0.3
until Idle
key Right until outcome Success within 20
expect stars 1
