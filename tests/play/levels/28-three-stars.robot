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
until Idle
# Through the door, and up by the mushroom.
key Right until hero 12 1 within 12
until Idle
press key Right
key Up 0.2
until hero 13 2 within 3
release key Right
until hero 13 5 Idle within 6
# The gate has the same sign, and is shut. So all the gold up here, and down again.
press key Right
key Up 0.3
until hero 17 5 within 3
release key Right
until Idle
press key Left
until hero 16 5
key Up 0.3
until hero 11 5 within 4
release key Left
until Idle
key Right until hero 19 1 within 9
until Idle
# The mushroom is all that could hold the door. Out with it.
press key Left
until hero 18 1
key Up 0.1
until Trampoline 9 1 within 9
release key Left
until Idle
press key Left
key Up 0.3
until hero 6 1 within 5
release key Left
until Idle
# And back, until it stands in the doorway.
key Right until hero 10 1 within 5
until Trampoline 11 1 within 2
until Idle
# Now the box off its plate: the door comes down on the mushroom.
key Left until hero 6 1 within 5
until Idle
press key Left
key Up 0.3
until Box 2 1 within 6
release key Left
until Idle
press key Right
key Up 0.3
until hero 6 1 within 5
until Door 18 6 within 3
# Push it in, and follow.
until hero 12 1 within 9
release key Right
until Door 11 1 within 3
until Idle
press key Right
key Up 0.2
until hero 13 2 within 3
release key Right
until hero 13 5 Idle within 6
press key Right
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
