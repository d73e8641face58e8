until progress within 5
ask level 28-the-long-way-home
until hero 10 1 Idle within 12
# The mushroom onto the plate: behind the door home hangs too high without it.
key Left until Door 11 2 within 8
until Idle
key Right until hero 14 1 within 8
until Idle
# So something else has to lie on a plate. Up the planks, and the box to the left: it rolls over the gold.
key Left until hero 9 1 within 8
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 9 $row Idle within 3
end
press key Left
key Up 0.3
until Box 2 4 within 9
release key Left
until Idle
# Dig all the same, come again, and push it back from the half stone.
key Down until hero 3 1 within 5
until Door 11 2 within 3
press key Right
key Up 0.3
until hero 5 1 within 5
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
until hero 4 4 within 5
key Up 0.3
until hero 1 4 within 4
release key Left
until Idle
key Right until Box 3 1 within 9
until Door 11 2 within 3
until Idle
# The mushroom through the door. But the gate before home has the same sign, and is shut now.
key Right until hero 13 1 within 12
until Idle
press key Right
key Up 0.3
until hero 14 2 within 3
release key Right
until hero 14 4 within 3
key Right until hero 17 5 within 4
until Idle
# So out again, the box off its plate, and the long way over the wall.
key Left until hero 6 1 within 12
until Idle
press key Left
key Up 0.3
until Box 2 1 within 6
release key Left
until Idle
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
expect stars 2
