until progress within 5
ask level 17-a-step-with-wings
until hero 2 2 Idle within 12
# Eats whatever is in the way.
key Right until outcome Success within 20
expect stars 1
