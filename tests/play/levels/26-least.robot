until progress within 5
ask level 26-hole-sweet-hole
until hero 13 1 Idle within 12
# The lower lever opens the gate, and shuts the door on the way there.
key Right until hero 16 1 within 6
until Idle
wait 0.2
key E
until Door 16 5 within 3
wait 0.6
key E
until Door 16 6 within 3
key Right until hero 19 1 within 9
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 19 $row Idle within 3
end
# Behind the door is the upper lever. Both levers also open the hatch in front of the gate: Pelko drops out.
press key Left
wait 0.1
key Up 0.3
until hero 14 5 within 6
release key Left
until Idle
wait 0.2
key E
until Door 16 5 within 3
key Left until hero 11 3 within 4
until Idle
key Right until hero 16 1 within 6
until Idle
wait 0.2
key E
until Door 16 6 within 3
key Right until hero 19 1 within 4
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 19 $row Idle within 3
end
# The box is beyond the hatch in the floor. Jump over the box, and push it back past the upper lever.
press key Left
wait 0.1
key Up 0.3
until hero 9 5 within 6
release key Left
until Idle
key Left 0.3
wait 0.3
press key Left
key Up 0.35
wait 0.35
release key Left
until hero 7 5 Idle within 3
key Right until hero 14 5 within 6
until Idle
wait 0.2
# The upper lever opens the gate, but also the hatch in front of it. Pelko drops out, and the box stays.
key E
until Door 16 5 within 3
key Left until hero 11 3 within 4
until Idle
# The lower lever lets Pelko in again, now to the right of the box.
key Right until hero 16 1 within 6
until Idle
wait 0.2
key E
until Door 16 6 within 3
key Right until hero 19 1 within 4
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 19 $row Idle within 3
end
press key Left
wait 0.1
key Up 0.3
until hero 14 5 within 5
release key Left
until Idle
wait 0.2
# Pull the upper lever once more, and push on: the box falls instead of Pelko.
key E
until Door 16 5 within 3
press key Left
until Box 11 3 within 5
until hero 11 4 within 3
wait 0.3
key Up 0.3
until hero 8 5 within 3
key Up 0.3
until hero 4 5 within 5
release key Left
until Idle
# The exit is behind the next door, which the same lever has shut. So dig here, and come back from below.
key Down until hero 4 4 within 5
until Idle
press key Right
key Up 0.3
until hero 6 5 within 3
key Up 0.3
until hero 11 4 within 5
wait 0.3
key Up 0.3
until hero 14 5 within 5
release key Right
until Idle
wait 0.2
key E
until Door 16 6 within 3
press key Right
until hero 17 5 within 4
key Up 0.3
until hero 20 1 within 6
release key Right
key Left until hero 4 1 within 9
until Idle
wait 0.2
for row in 2 3 4
    key Up 0.3
    until hero 4 $row Idle within 3
end
press key Left
key Up 0.3
until outcome Success within 9
release key Left
expect stars 3
