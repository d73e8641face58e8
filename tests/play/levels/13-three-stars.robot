until progress within 5
ask level 13-let-sleeping-peppers-lie
until hero 7 3 Idle within 12
key Right until hero 8 3 within 5
until Idle
# Pelko shows himself, then jumps back onto the step. The rhino charges, and falls asleep at the foot of
# the step, far from the plate.
key Right until hero 9 3
until Idle
press key Left
until hero 9 2
key Up 0.3
until hero 8 3
release key Left
until Rhino 9 2 within 9
# Jump over the rhino, and wait at the plate until the rhino comes.
press key Right
key Up 0.4
until hero 12 2
key Up 0.3
until hero 15 2 Running within 5
key Up 0.3
until hero 18 3 Running within 5
release key Right
until Idle
key Left until hero 16 2 within 3
until Rhino 14 2 within 20
press key Right
key Up 0.4
until hero 18 3
release key Right
until Rhino 17 2 within 12
# Climb the planks, go through the hatch that the rhino holds open, and home over his head.
for row in 4 5
    key Up 0.3
    until hero 18 $row Idle within 3
end
press key Left
key Up 0.4
until outcome Success within 9
release key Left
expect stars 3
