until progress within 5
ask level 25-after-you
until hero 5 5 Idle within 12
press key Left
key Up 0.3
until hero 1 5 within 4
release key Left
until Idle
press key Right
until hero 2 5
key Up 0.3
until hero 5 5 within 4
release key Right
# Push the box (`Cart`) onto the plate: the earth stops it there, and it holds the hatch open.
key Right until Cart 8 5 within 6
wait 0.5
# Jump over the box and the earth, and drop through the hatch. The plate below opens another hatch, above the
# exit, but only while Pelko stands on it.
press key Right
key Up 0.3
until hero 14 1 within 6
release key Right
until Idle
wait 0.5
# Climb out by the planks.
press key Right
key Up 0.3
until hero 16 1 within 4
release key Right
until Idle
for row in 2 3 4 5
    press key Up
    until hero 16 $row Falling within 3
    release key Up
    until Idle
end
# Dig the earth away, jump over the box, and push it on.
press key Left
key Up 0.3
until hero 10 5 within 6
release key Left
until Idle
key Left until hero 9 5 within 4
until Idle
press key Up
wait 0.2
key Left until hero 7 6 within 4
release key Up
key Left until hero 5 5 within 8
until Idle
key Right until Cart 14 5 within 8
until Idle
# Now Pelko holds the first hatch open for the box.
key Left until hero 8 5
until Door 10 4 within 6
key Right until hero 11 1 within 5
until Idle
key Left until outcome Success within 15
expect stars 3
