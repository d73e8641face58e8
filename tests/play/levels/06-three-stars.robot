until progress within 5
ask level 06-first-stone-last
until hero 12 5 Idle within 12
# Go down over the golden stone to the lever.
key Left until hero 1 3 within 9
until Idle
wait 0.2
key E
until Door 15 6 within 3
# Go back over the stone and through the door, to the ring piece in the wall.
press key Right
until hero 4 3
key Up 0.3
until hero 6 4 Running
key Up 0.3
until hero 20 5
release key Right
# Dig up the gold in the middle of the bridge.
key Left until hero 11 5
until Idle
wait 0.3
key Down until hero 11 1 within 6
# Go back over the stone, and dig down into the hollow below the bridge.
press key Left
until hero 7 1
key Up 0.3
until hero 5 2 Running
key Up 0.3
until hero 3 3
release key Left
press key Right
until hero 4 3
key Up 0.3
until hero 6 4 Running
key Up 0.3
until hero 10 5
release key Right
until Idle
wait 0.3
key Down until hero 10 3 within 5
until hero 10 3 Idle
# Only now dig out the stone itself.
press key Left
until hero 6 1
key Up 0.3
until hero 5 2 Running
key Up 0.3
until hero 3 3
release key Left
press key Right
until hero 4 3
key Up 0.3
until hero 6 4 Running
release key Right
until Idle
key Down until hero 6 1 within 5
key Right until outcome Success within 20
expect stars 3
