until progress within 5
ask level 26-hole-sweet-hole
until hero 8 5 Idle within 12
# To the last lever by the way below: home opens, and nobody gets there.
key Down until hero 8 1 within 6
until Idle
key Left until hero 2 1 within 6
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 2 $row Idle within 3
end
key Right until hero 3 5 within 3
until Idle
wait 0.2
key E
until Door 15 2 within 3
wait 2
# So shut it again, and begin with the other two.
key E
until Door 10 2 within 3
key Left until hero 1 1 within 5
until Idle
key Right until hero 7 1 within 6
until Idle
key E
until Door 5 6 within 3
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
until hero 13 5 within 5
release key Right
until Idle
wait 0.2
key E
until Door 10 6 within 3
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
press key Right
until hero 7 5
key Up 0.3
until outcome Success within 20
release key Right
expect stars 2
