until progress within 5
ask level 28-the-long-way-home
until hero 10 1 Idle within 12
# Up the planks, over the box, and down through the gold behind it: below lies a plate.
key Left until hero 9 1 within 3
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 9 $row Idle within 3
end
press key Left
key Up 0.3
until hero 5 4 within 5
key Up 0.3
until hero 2 4 within 4
release key Left
until Idle
press key Left
key Up 0.3
until hero 1 5 within 3
release key Left
until Idle
key Up 0.3
until Idle
key Right until hero 3 4 within 4
until Idle
key Down until hero 3 1 within 5
until Door 11 2 within 3
# Back up, and the box into the same hole.
press key Right
key Up 0.3
until hero 6 1 within 5
key Up 0.3
until hero 10 1 within 6
release key Right
until Idle
key Left until hero 9 1 within 3
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 9 $row Idle within 3
end
press key Left
key Up 0.3
until Box 3 1 within 9
release key Left
until Door 11 2 within 3
until Idle
# The trampoline through the door, to the ledge of home, and what lies below that.
key Right until hero 13 1 within 12
until Idle
press key Right
key Up 0.3
until hero 19 1 within 6
release key Right
until Idle
press key Left
until hero 16 1
key Up 0.3
until hero 14 2 within 3
release key Left
until hero 14 5 within 3
key Left until hero 11 4 within 5
until Idle
key Right until hero 13 3 Falling within 5
until hero 13 1 Idle within 3
# Home has a gate with the same sign: now it is shut. So out again, and the box off its plate.
key Left until hero 6 1 within 12
until Idle
press key Left
key Up 0.3
until Box 2 1 within 6
release key Left
until Idle
# The long way: up the planks and over the wall.
press key Right
key Up 0.3
until hero 10 1 within 6
release key Right
until Door 18 6 within 3
until Idle
key Left until hero 9 1 within 3
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 9 $row Idle within 3
end
press key Right
key Up 0.3
until hero 13 3 Falling within 5
release key Right
until hero 13 1 Idle within 3
press key Right
key Up 0.3
until hero 14 2 within 3
release key Right
until hero 14 4 within 3
key Right until outcome Success within 12
expect stars 3
