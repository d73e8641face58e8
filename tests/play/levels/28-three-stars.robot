until progress within 5
ask level 28-the-long-way-home
until hero 10 1 Idle within 12
# Climb the planks, jump over the box, and dig down through the gold behind it: there is a plate below.
key Left until hero 9 1 within 3
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 9 $row Idle within 3
end
press key Right
key Up 0.3
until hero 11 4 within 3
release key Right
until Idle
press key Left
key Up 0.3
until hero 9 4 within 3
until hero 8 4 within 3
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
# Go back up, and push the box into the same hole.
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
# Both doors are open now. But the same plate has also shut the gate to the exit, above the trampoline.
press key Right
until hero 12 1 within 12
key Up 0.3
until hero 21 1 within 9
release key Right
until Idle
press key Right
key Up 0.3
until hero 23 1 within 5
release key Right
until Idle
# Push the trampoline out through the second door, hop over it, and push it back until it is in the doorway.
press key Left
until Trampoline 18 1 within 9
release key Left
until Idle
press key Left
key Up 0.3
until hero 16 1 within 5
release key Left
until Idle
key Right until Trampoline 19 1 within 5
until Trampoline 20 1 within 2
until Idle
# Push the inner box onto its plate: now it holds the doors open, and the outer box can be pushed away.
press key Left
key Up 0.3
until hero 15 1 within 5
key Up 0.3
until hero 13 3 within 5
release key Left
until Idle
key Right until Box 15 1 within 4
until Idle
press key Left
key Up 0.3
until hero 6 1 within 8
release key Left
until Idle
press key Left
key Up 0.3
until Box 2 1 within 6
release key Left
until Idle
press key Right
key Up 0.3
until hero 6 1 within 5
until hero 12 1 within 9
# Go back in, jump over the inner box, and push it off its plate: the door comes down on the trampoline.
key Up 0.3
until hero 13 2 within 5
release key Right
until Idle
press key Right
key Up 0.3
until hero 17 1 within 5
release key Right
until Idle
press key Left
until Box 14 1 within 5
release key Left
until Idle
press key Right
key Up 0.3
until hero 18 1 within 5
release key Right
until Door 20 6 within 2
wait 0.7
# The gate is open. Push the trampoline in, follow it, and bounce up.
press key Right
until hero 21 1 within 9
release key Right
until Idle
wait 0.5
press key Right
key Up 0.2
until hero 22 2 within 3
release key Right
until hero 22 5 Idle within 6
press key Left
until hero 16 5 within 5
key Up 0.3
until outcome Success within 9
release key Left
expect stars 3
