until progress within 5
ask level 17-a-step-with-wings
until hero 2 2 Idle within 12
# Eats whatever is in the way, and climbs the step before home.
press key Right
until hero 18 2 within 12
key Up 0.2
until outcome Success within 9
expect stars 1
