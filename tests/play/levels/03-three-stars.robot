until progress within 5
ask level 03-the-same-sign
until hero 2 2 Idle within 12
# Jump onto the stone, and again for the gold above it.
press key Right
until hero 4 2
key Up 0.3
until hero 5 3
key Up 0.3
until hero 8 2 within 3
release key Right
# There is more gold in the gap behind the stone.
key Left until hero 7 1 within 3
until Idle
press key Right
key Up 0.3
until hero 9 2
key Up 0.3
until hero 10 3
# Jump up the hill to the lever. From there, the player sees the door open.
key Up 0.3
until hero 13 3 within 3
release key Right
until Idle
key E
wait 0.2
wait 0.4
until Door 17 3 within 3
press key Right
until hero 15 3
release key Right
key Left until hero 15 2 within 3
until Idle
key Down until hero 15 1 within 5
until Idle
press key Right
key Up 0.3
until hero 16 2
key Up 0.2
until outcome Success within 20
expect stars 3
