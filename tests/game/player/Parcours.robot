# All that Pelko's feet and paws can do, by the keys: each time he must come through in the same way.
until progress within 5
ask returning

ask level over-gaps
until hero 2 2 Idle within 12
press key Right
until hero 5 2 Running
key Up
until hero 7 3 Running
until hero 9 2 Running
key Up
until hero 13 2 Running
key Up
until hero 18 2 Running
wait 0.25
key Up
until hero 22 2 Running
until outcome Success within 12
release key Right
state

ask level through-earth
until hero 2 3 Idle within 12
key Down until hero 2 1 within 4
key Right until hero 8 1 within 7
until outcome Success within 12
state

ask level among-things
until hero 2 3 Idle within 12
press key Right
until restarts 1 within 12
release key Right
state
until hero 2 3 Idle within 12
key Right until hero 10 3 within 5
state
