until progress within 5
ask level 12-once-only
until hero 13 6 Idle within 12
# Left over the upper bridge to the lever, and back where it was: down to the hall.
press key Left
until hero 12 6
wait 0.1
key Up 0.4
until hero 2 6
release key Left
until Idle
wait 0.2
key E
until Door 14 7 within 3
press key Right
until hero 11 1 within 9
release key Right
until Idle
for step in 2 3 4 5 6
    key Up 0.3
    until hero 11 $step Idle within 3
end
# Onto the last bridge, and through it.
key Right until hero 17 6
until hero 17 2 within 5
key Right until outcome Success within 20
expect stars 2
