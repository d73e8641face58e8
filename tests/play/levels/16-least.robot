until progress within 5
ask level 16-straight-down
until hero 6 8 Idle within 12
# Straight down to the stone, and on through the hole.
key Down until hero 6 5 within 12
until Idle
# Up by the planks, and through the earth below the box: it drops behind him.
press key Right
until hero 15 2 within 6
for row in 3 4 5
    key Up 0.3
    until hero 15 $row Running within 3
end
release key Right
press key Left
key Up 0.2
until hero 7 2 within 12
release key Left
# Round once more, and it goes straight down.
press key Right
until hero 8 1
key Up 0.3
until hero 15 2 within 9
for row in 3 4 5
    key Up 0.3
    until hero 15 $row Running within 3
end
release key Right
press key Left
key Up 0.2
until outcome Success within 20
release key Left
expect stars 1
