until progress within 5
ask level 16-straight-down
until hero 11 13 Idle within 12
key Left until hero 7 13
key Right until hero 15 13
key Left until hero 11 13
until Idle
# The upper row of gold from end to end.
key Down until hero 11 11 within 5
until Idle
key Left until hero 8 11 within 9
key Right until hero 14 11 within 9
key Left until hero 11 11
until Idle
# Then the lower one, which was its floor.
key Down until hero 11 10 within 5
until Idle
key Left until hero 7 10 within 9
until Idle
wait 0.5
key Right until hero 14 10 within 9
key Left until hero 11 10
until Idle
key Down until hero 11 7 within 5
until Idle
# The pillar below the box, and what lies behind it.
key Right until hero 19 7
until hero 19 7 Idle
key Left until Box 10 6 within 20
wait 0.3
# Through the door, and down through the middle: the boards lead up again, under the gold.
key Left until hero 4 7 within 9
until Idle
key Down until hero 4 1 within 9
until Idle
press key Left
until hero 1 1 within 4
for row in 2 3 4 5
    key Up 0.3
    until hero 1 $row Running within 3
end
release key Left
until Idle
key Right until hero 3 5 within 5
key Left until hero 1 5 within 5
until Idle
press key Left
for row in 6 7
    key Up 0.3
    until hero 1 $row Running within 3
end
release key Left
until Idle
# Down on the far side, for the rest.
press key Right
until hero 2 7
wait 0.15
key Up 0.3
until hero 6 7 within 4
release key Right
until Idle
key Down until hero 6 5 within 4
key Right until hero 7 5 within 4
key Left until hero 4 4 within 5
key Right until outcome Success within 9
expect stars 3
