until progress within 5
ask level 10-time-waits-for-no-dog
until hero 13 3 Idle within 12
# Down first, and through the wall: the door is shut.
key Left until hero 9 3 within 6
until Idle
key Down until hero 9 1 within 3
key Left until hero 4 1 within 6
until Idle
key Right until hero 13 1 within 5
until Idle
for row in 2 3
    key Up 0.3
    until hero 13 $row Idle within 3
end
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
expect stars 2
