until progress within 5
ask level 19-now-and-then
until hero 4 4 Idle within 12
# Jump over the golden earth without digging any of it.
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
press key Right
until hero 7 4 within 5
key Up 0.2
until hero 11 4 within 5
wait 0.05
key Up 0.2
until hero 12 5 within 2
release key Right
until Idle within 3
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
press key Right
until hero 15 4 within 5
key Up 0.2
until outcome Success within 9
expect stars 1
