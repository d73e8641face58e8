until progress within 5
ask level 12-once-only
until hero 12 5 Idle within 12
# Left over the bridge, to the lever.
key Left until hero 2 5
until Idle
wait 0.2
key E
until Door 18 5 within 3
# It has borne him. Down to what lies in the pit, and up the ladder.
key Right until hero 10 2 within 9
until Idle
press key Left
until hero 4 2
release key Left
until Idle
for step in 3 4 5 6 7 8
    key Up 0.3
    until hero 4 $step Idle within 3
end
# Back over the upper bridge, over the one that he has spared, and through the door.
key Right until hero 22 5 within 15
until Idle
key Left until hero 19 5
until Idle
wait 0.2
key Down until hero 19 1 within 6
key Right until outcome Success within 20
expect stars 3
