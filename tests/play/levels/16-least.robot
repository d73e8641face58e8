until progress within 5
ask level 16-straight-down
until hero 6 8 Idle within 12
# Dig straight down to the stone, and drop through the hole in it.
key Down until hero 6 5 within 12
until Idle
# Climb the planks, and dig through the earth below the box, which drops behind Pelko.
press key Right
until hero 15 2 within 6
for plank in 1 2 3 4
    key Up 0.3
    wait 0.65
end
release key Right
press key Left
until hero 11 5 within 12
release key Left
until Box 12 5 within 3
# Jump up through the planks and over the box, and push it: it falls straight down.
key Up 0.4
until hero 11 6 Idle within 3
key Right until hero 13 6 within 5
until Idle
press key Left
until outcome Success within 20
release key Left
expect stars 1
