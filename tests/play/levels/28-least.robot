until progress within 5
ask level 28-the-long-way-home
until hero 5 1 Idle within 12
# Home is next door, but there is no way in.
press key Right
until hero 8 1
key Up 0.3
until hero 10 2 within 5
release key Right
until Idle
# So he pushes the trampoline into the corner, and bounces.
key Left until TrampolineCart 2 1 within 8
wait 0.5
press key Left
key Up 0.3
until hero 1 4 within 4
release key Left
press key Right
until hero 4 5 within 4
release key Right
# Through the wall, and up with the lift.
key Right until hero 5 5 within 4
until Idle
until Platform 7 6 within 12
until Platform 7 5 within 12
key Right until hero 6 within 4
until hero 6 9 within 12
press key Right
key Up 0.2
until hero 20 9 within 16
until hero 27 5 within 9
release key Right
until Idle
key Left until hero 27 5
until Idle
key Down until hero 27 1 within 8
# Home from the other side.
press key Left
until hero 22 1 within 8
key Up 0.3
until outcome Success within 15
expect stars 1
