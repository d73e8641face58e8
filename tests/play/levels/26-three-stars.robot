until progress within 5
ask level 26-hole-sweet-hole
until hero 8 5 Idle within 12
# The only way on is down.
key Down until hero 8 1 within 6
until Idle
key Left until hero 3 1 within 6
until Idle
key Right until hero 7 1 within 6
until Idle
key E
until Door 5 6 within 3
# Up on the other side, and to all that lies there.
key Right until hero 13 1 within 6
until Idle
key Left until hero 11 1 within 6
until Idle
for row in 2 3 4 5
    key Up 0.3
    until hero 11 $row Idle within 3
end
press key Right
key Up 0.3
until hero 17 5 within 5
release key Right
until Idle
key Up 0.3
until Idle
key Left until hero 13 5 within 4
until Idle
wait 0.2
key E
until Door 10 6 within 3
# Into the room of the first lever from above.
press key Left
key Up 0.3
until hero 9 5 within 5
key Up 0.3
until hero 3 5 within 6
release key Left
until Idle
wait 0.2
key E
until Door 15 2 within 3
# Home is open, and the way there leads through the upper doors.
press key Right
until hero 7 5
key Up 0.3
until outcome Success within 20
release key Right
expect stars 3
