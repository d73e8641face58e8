until progress within 5
ask level 28-the-long-way-home
until hero 10 1 Idle within 12
# The box first: it rolls over the gold, and stands beyond it.
key Left until hero 9 1 within 3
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
# Dig all the same, and come again to push it back from the half stone.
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
until Idle
# Through the door and past the mushroom. It has to come out again.
press key Right
until hero 12 1 within 12
key Up 0.3
until hero 14 1 within 4
release key Right
until Idle
press key Left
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
expect stars 2
