until progress within 5
ask level 17-a-step-with-wings
until hero 6 3 Idle within 12
# Dig away the whole heap: without it, the radishes (`PathEnemy`) are too high to jump on.
press key Right
until hero 9 3 Running within 9
key Up 0.3
until outcome Fail within 5
release key Right
# Try again, and this time jump onto the heap. Set off when the first radish comes closer.
until hero 6 3 Idle within 12
press key Right
key Up 0.3
until hero 9 4 within 4
release key Right
until Idle
until PathEnemy 12 4 within 9
until PathEnemy 11 4 within 9
wait 0.6
press key Right
key Up 0.3
until hero 17 4 Running within 5
key Up 0.3
until outcome Success within 9
release key Right
expect stars 1
