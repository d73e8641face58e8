until progress within 5
ask level 17-a-step-with-wings
until hero 6 3 Idle within 12
# Eats all of the heap, and the heads are too high now.
press key Right
until hero 9 3 Running within 9
key Up 0.3
until outcome Fail within 5
release key Right
# So over the heap, and home.
until hero 6 3 Idle within 12
press key Right
key Up 0.3
until hero 9 4 within 4
key Up 0.3
until outcome Success within 9
release key Right
expect stars 1
