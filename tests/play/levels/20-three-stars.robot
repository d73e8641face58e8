until progress within 5
ask level 20-three-ways-out
until hero 3 8 Idle within 12
# Take the gold in front of the wall.
press key Right
until hero 12 5 within 9
key Up 0.3
until hero 14 5 within 3
release key Right
until Idle
# Jump over the trampoline at the end of the belt, and dig through the earth on the left.
press key Left
key Up 0.3
until hero 7 5 within 5
key Up 0.4
until hero 4 5 within 5
release key Left
until Idle
press key Left
key Up 0.3
until hero 1 2 within 6
release key Left
until Idle
# Follow the radish (`PathEnemy`) as it flies away, and dig down before it is back.
until PathEnemy 6 3 within 15
until PathEnemy 7 3 within 15
key Right until hero 6 2 within 5
key Down until hero 6 1 within 3
until Idle
until PathEnemy 4 3 within 15
press key Right
key Up 0.3
until hero 11 2 within 5
release key Right
until Idle
wait 0.2
# Climb back up the planks.
for row in 3 4 5
    key Up 0.3
    until hero 11 $row Idle within 3
end
# Jump over the trampoline again, and push it onto the belt, which carries it along.
press key Left
until hero 7 5 within 5
key Up 0.4
until hero 4 5 within 5
release key Left
until Idle
press key Left
key Up 0.3
until hero 3 6 within 3
release key Left
until Idle
key Right until Trampoline 12 5 within 12
until Idle
# Bounce off the trampoline, over the wall and into the last pit. Its floor is earth, and the exit is below.
press key Right
key Up 0.3
until hero 12 6 within 3
release key Right
until hero 12 8 within 3
key Right until hero 19 5 within 6
until Idle
key Left until hero 17 5 within 3
until Idle
key Down until hero 17 3 within 5
until Idle
key Right until outcome Success within 12
expect stars 3
