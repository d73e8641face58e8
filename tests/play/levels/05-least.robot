until progress within 5
ask level 05-leave-a-stair
until hero 6 5 Idle within 12
# Into the pit without a stair: out through its floor, and up the ladder.
key Left until hero 1 3
until Idle
wait 0.2
key E
until Door 9 6 within 3
key Right until hero 3 3
until Idle
key Down until hero 3 1 within 6
key Right until hero 7 1
until Idle
for step in 2 3 4 5
    key Up 0.3
    until hero 7 $step Idle within 3
end
# Past all that hangs high.
press key Right
until hero 10 5
key Up 0.3
until hero 11 6 Running
key Up 0.3
until hero 18 1 within 12
release key Right
key Left until outcome Success within 20
expect stars 2
