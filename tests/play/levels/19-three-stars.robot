until progress within 5
ask level 19-better-dig
until hero 5 11 Idle within 12
# Onto the floor; it lets him down to the next one.
key Right until hero 9 11
until hero 9 8 Idle within 12
# Into the earth on the right: there one waits as long as one likes.
key Right until hero 13 8 within 12
until Idle
key Left until hero 10 8 within 5
until Idle
until FadingPlatform 8 7 away within 9
until FadingPlatform 8 7 there within 9
# Over to the left, and down through the earth.
key Left until hero 5 8 within 10
until hero 5 8 Idle within 3
key Down until hero 5 5 within 12
until Idle
key Left until hero 2 5 within 12
wait 1
# The way down lies on the right, behind the old piece.
key Right until hero 14 5 within 15
wait 0.6
key Down until hero 14 1 within 10
key Left until outcome Success within 20
expect stars 3
