until progress within 5
ask level 19-now-and-then
until hero 4 4 Idle within 12
# With the new floor through the first piece of earth, and onto the second.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
press key Right
until hero 11 4 within 5
wait 0.05
key Up 0.2
until hero 12 5 within 2
release key Right
until Idle within 3
# Up to the old piece, and on to the third.
press key Right
key Up 0.3
until hero 14 6
release key Right
until Idle
press key Right
until hero 16 5 within 3
release key Right
until Idle
# Back for the second, and up again before the floor goes.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
key Left until hero 12 4 within 5
press key Right
until hero 15 4 within 5
key Up 0.2
until hero 16 5 within 2
release key Right
until Idle within 3
# The third from solid ground.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
key Right until hero 18 4 within 3
key Left until hero 16 4 within 3
key Right until outcome Success within 9
expect stars 3
