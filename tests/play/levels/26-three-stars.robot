until progress within 5
ask level 26-hole-sweet-hole
until hero 14 1 Idle within 12
# The lever opens the way to the left, and shuts the last door before home.
key Left until hero 12 1 within 5
until Idle
wait 0.2
key E
until Door 10 2 within 3
key Left until hero 7 1 within 6
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 7 $row Idle within 3
end
key Right until hero 13 5 within 6
until Idle
wait 0.2
key E
until Door 15 6 within 3
# Down through the gold, back to the first lever: it opens that last door again, and shuts him in on the other side.
key Left until hero 12 5 within 3
until Idle
key Down until hero 12 1 within 5
until Idle
wait 0.5
key E
until Door 5 2 within 3
# Round by the right, and the second lever once more.
key Right until hero 18 1 within 6
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 18 $row Idle within 3
end
key Left until hero 17 5 within 3
until Idle
key Up 0.3
until Idle
key Left until hero 13 5 within 5
until Idle
wait 0.2
key E
until Door 10 6 within 3
# Over his own hole, down, and home.
press key Left
key Up 0.3
until hero 2 1 within 9
release key Left
until Idle
key Left until hero 1 1 within 6
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 1 $row Idle within 3
end
key Right until outcome Success within 9
expect stars 3
