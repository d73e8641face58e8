until progress within 5
ask level 07-the-soft-doorstep
until hero 3 5 Idle within 12
# Nobody jumps under that roof.
key Left until hero 2 5
press key Right
until hero 8 5
key Up 0.3
until hero 9 2
release key Right
until Idle
# The wall on the left is a curtain; planks lead up.
key Left until hero 3 2
until Idle
key Right until hero 5 2
until Idle
wait 0.2
until Idle
for row in 3 4 5
    key Up 0.3
    until hero 5 $row Idle within 3
end
# From a hole there is room to jump.
key Right until hero 8 5
until Idle
key Down until hero 8 4 within 5
until Idle
press key Right
key Up 0.3
until hero 13 5
release key Right
until Idle
press key Right
key Up 0.4
until hero 15 6
release key Right
until Idle
key Left until hero 14 6
until Idle
wait 0.2
key Up 0.3
until hero 14 6 Idle within 3
wait 0.2
key E
until Door 11 3 within 3
press key Left
key Up 0.4
until hero 8 4
release key Left
# The gap is the way home.
key Right until outcome Success within 10
expect stars 3
