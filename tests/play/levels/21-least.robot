until progress within 5
ask level 21-a-floor-to-eat
until hero 3 5 Idle within 12
# The nearest tile first, and the rest is out of reach.
key Right until hero 6 5 within 4
until Idle
key Down until hero 6 1 within 4
until Idle
press key Right
key Up 0.3
until outcome Success within 12
expect stars 1
