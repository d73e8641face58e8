until progress within 5
ask level 12-once-only
until hero 12 5 Idle within 12
# Over the bridge to the lever, and back where it was: down into the pit, and home.
key Left until hero 2 5
until Idle
wait 0.2
key E
until Door 14 6 within 3
key Right until outcome Success within 30
expect stars 1
