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
key Left until hero 4 9 within 4
press key Right
until hero 5 9
wait 0.1
key Up 0.6
until hero 9 9 within 4
# Below the ball; it stays behind.
until hero 12 9 within 8
release key Right
key Left until hero 11 9
until Idle
# From the heap to the one stone, and back to the other.
press key Right
until hero 17 9 within 6
key Up 0.3
until hero 18 10 within 3
release key Right
until Idle
press key Left
key Up 0.3
until hero 15 11 within 4
release key Left
until Idle
press key Right
until hero 18 within 4
release key Right
until Idle
press key Right
until hero 19 10 within 3
wait 0.1
key Up 0.4
until hero 22 11 within 4
release key Right
wait 0.6
# Out of the ball's way with it, and round the ball.
key Left until hero 17 9 within 8
key Right until hero 19 9 within 8
press key Left
until hero 12 9 within 8
wait 0.1
key Up 0.6
until hero 9 9 within 4
release key Left
until Idle
key Right until Ball 13 9 within 6
# After it, and eat the way.
until Door 23 6 within 16
key Right until hero 12 9
until Idle
key Down until hero 12 8
until Idle
press key Right
key Up 0.3
until hero 13 9
release key Right
key Right until hero 21 9 within 8
until Idle
key Down until hero 21 8
until Idle
press key Right
key Up 0.3
until hero 22 9
until hero 27 5 within 6
release key Right
until Idle
# Behind the last door.
key Left until hero 18 5 within 8
wait 0.6
key Right until hero 27 5 within 8
until Idle
key Down until hero 27 1 within 8
# Home from the other side.
press key Left
until hero 22 1 within 8
key Up 0.3
until outcome Success within 15
expect stars 3
