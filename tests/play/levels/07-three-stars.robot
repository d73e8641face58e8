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
until hero 11 5
release key Right
until Idle
# And once more.
key Right until hero 12 5
until Idle
key Down until hero 12 4 within 5
until Idle
press key Right
key Up 0.3
until hero 16 5
key Up 0.3
until hero 17 5
release key Right
until Idle
key Left until hero 15 5
until Idle
wait 0.2
key E
until Door 15 3 within 3
# The gap is the way home.
key Left until hero 12 4 within 5
key Right until hero 13 2 within 5
until Idle
key Left until hero 12 2
until Idle
key Right until outcome Success within 10
expect stars 3
