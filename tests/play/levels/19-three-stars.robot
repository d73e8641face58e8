until progress within 5
ask level 19-now-and-then
until hero 4 4 Idle within 12
# The floor comes and goes. When it is back, jump onto the first piece of earth, and wait there.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
wait 0.3
press key Right
until hero 7 4 within 5
key Up 0.2
until hero 8 5 within 2
release key Right
until Idle
# When the floor is back again, dig that piece away from above, and jump onto the second.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
wait 0.3
key Down until hero 8 4 within 3
press key Right
until hero 11 4 within 5
key Up 0.2
until hero 12 5 within 2
release key Right
until Idle
# Do the same with the second. The third is the step to the toy piece above.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
wait 0.3
key Down until hero 12 4 within 3
press key Right
until hero 15 4 within 5
key Up 0.2
until hero 16 5 within 2
release key Right
until Idle
press key Left
key Up 0.3
until hero 14 6 within 2
release key Left
until Idle
press key Right
until hero 16 5 within 3
release key Right
until Idle
# Dig away the third, and go home.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
wait 0.3
key Down until hero 16 4 within 3
key Right until outcome Success within 9
expect stars 3
