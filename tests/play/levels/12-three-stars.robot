until progress within 5
ask level 12-once-only
until hero 12 5 Idle within 12
# Each bridge holds Pelko only once, so go down through the earth, and keep the bridges for the way back.
key Left until hero 10 5 within 3
until Idle
key Down until hero 10 3 within 4
until Idle
press key Left
until hero 4 2 within 6
release key Left
until Idle
for step in 3 4 5
    key Up 0.3
    until hero 4 $step Idle within 3
end
for step in 6 7 8
    key Up 0.3
    until hero 4 $step Idle within 3
end
key Right until hero 10 8 within 5
until Idle
key Left until hero 2 5 within 8
until Idle
wait 0.2
key E
until Door 18 6 within 3
# Run back over the bridge, jump over the hole dug earlier, and run on.
press key Right
until hero 9 5 within 9
key Up 0.3
until hero 22 5 within 15
release key Right
until Idle
key Left until hero 19 5
until Idle
wait 0.2
key Down until hero 19 1 within 6
key Right until outcome Success within 20
expect stars 3
