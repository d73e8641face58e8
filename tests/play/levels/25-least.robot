until progress within 5
ask level 25-after-you
until hero 5 5 Idle within 12
# Push the box (`Cart`) onto the plate, and dig away the earth that stops it there.
key Right until Cart 8 5 within 6
wait 0.5
press key Right
key Up 0.3
until hero 9 6 within 4
release key Right
until Idle
key Down until hero 9 5 within 4
until Idle
# Jump back over the box, and push it on.
press key Up
wait 0.2
key Left until hero 7 6 within 4
release key Up
key Left until hero 5 5 within 8
until Idle
key Right until Cart 14 5 within 8
until Idle
# Now Pelko holds the hatch open for the box, and the box opens the hatch above the exit.
key Left until hero 8 5
until Door 10 4 within 6
key Right until hero 11 1 within 5
until Idle
key Left until outcome Success within 15
expect stars 1
