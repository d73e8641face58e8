until progress within 5
ask level 12-once-only
until hero 12 5 Idle within 12
# Over the bridge to a door that is shut, and back where the bridge was.
key Right until hero 17 5
until gold 2 of 26 within 3
key Left until hero 13 2 within 5
# Through the earth, to the ladder and the lever.
key Left until hero 4 2 within 12
until Idle
for step in 3 4 5
    key Up 0.3
    until hero 4 $step Idle within 3
end
key Left until hero 2 5
until Idle
wait 0.2
key E
until Door 17 2 within 3
# Down again, and home.
key Right until hero 15 2 within 12
until Idle
press key Right
key Up 0.3
until outcome Success within 20
expect stars 1
