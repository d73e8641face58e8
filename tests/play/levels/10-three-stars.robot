until progress within 5
ask level 10-time-waits-for-no-dog
until hero 13 3 Idle within 12
key Left until hero 3 3 within 6
until Idle
wait 0.2
# Pull, run, and down through the soft floor: the wall before the door takes too long.
key E
wait 0.2
key Right until hero 9 3
until Idle
key Down until hero 9 1 within 3
key Left until hero 4 1 within 6
until Idle
until Door 3 1 within 5
# What hangs on the far side, and what lies behind the curtain.
key Right until hero 15 1 within 5
until Idle
key Left until hero 13 1 within 3
until Idle
for row in 2 3
    key Up 0.3
    until hero 13 $row Idle within 3
end
key Right until hero 15 3 within 3
until Idle
# His own hole is in the way now, and he hops over it.
press key Left
until hero 10 3 within 4
key Up 0.3
until hero 3 3 within 4
release key Left
until Idle
wait 0.2
key E
wait 0.2
key Right until hero 9 1 within 5
key Left until outcome Success within 9
expect stars 3
