until progress within 5
ask level 16-straight-down
until hero 6 8 Idle within 12
# Take the upper row of gold from end to end, then the gold below it.
key Down until hero 6 6 within 5
until Idle
key Right until hero 11 6 within 9
key Left until hero 4 6 within 12
key Right until hero 5 6 within 3
until Idle
key Down until hero 5 5 within 4
until Idle
# Drop through the hole in the stone, and climb back up the planks.
press key Right
until hero 11 2 within 12
key Up 0.3
until hero 15 2 within 6
for row in 3 4 5
    key Up 0.3
    until hero 15 $row Running within 3
end
release key Right
# Dig away the earth below the box, and step back.
press key Left
key Up 0.3
until hero 12 5 within 12
release key Left
until Idle
key Right until hero 13 5 within 3
until Box 12 5 within 3
# Now push the box: it falls straight down.
key Left until hero 7 2 within 12
until Idle
key Left until outcome Success within 20
expect stars 3
