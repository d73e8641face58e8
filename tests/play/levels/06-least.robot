until progress within 5
ask level 06-first-stone-last
until hero 12 5 Idle within 12
# Dig out the golden stone first, pull the lever, and run home.
key Left until hero 6 5 within 9
until hero 6 4 Idle
wait 0.2
key Down until hero 6 1 within 6
press key Left
key Up 0.3
until hero 5 2 Running
key Up 0.3
until hero 1 3
release key Left
until Idle
wait 0.2
key E
until Door 15 6 within 3
key Right until outcome Success within 30
expect stars 2
