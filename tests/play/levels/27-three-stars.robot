until progress within 5
ask level 27-out-of-the-way
until hero 9 6 Idle within 12
# Behind the cart, and with it to the end of the earth.
press key Left
until hero 6 6
key Up 0.5
until hero 3 within 4
release key Left
until Idle
key Right until DynamiteCart 12 6 within 12
until Idle
# Below it, so that it sinks into line.
key Left until hero 11 6 within 4
until Idle
key Down until hero 11 5 within 4
until Idle
key Right 0.8
until Idle
# The strip, up to the hole in its floor.
press key Left
until DynamiteCart 12 5 within 4
until hero 9 2 within 8
release key Left
until Idle
# The cellar: an old piece in the earth, and boards that lead back up.
press key Right
until hero 11 2
key Up 0.3
until hero 14 3 within 8
release key Right
until Idle
key Left until hero 1 2 within 8
until Idle
for row in 3 4 5 6
press key Up
until hero 1 $row Falling within 3
release key Up
until Idle
end
press key Right
key Up 0.2
until hero 3 6 within 4
release key Right
until Idle
key Down until hero 4 5 within 4
until Idle
key Left until hero 3 5 within 4
until Idle
# All of the strip, from the stone dog's nose on.
key Right until hero 9 5 within 8
until Idle
# Up to the lever.
press key Left
key Up 0.3
until hero 7 6 within 4
release key Left
until Idle
key E
# He spits once, and the seed is slow.
wait 5
# Over the hole, and through the wall.
press key Right
until hero 9 5
key Up 0.4
until hero 14 5 within 6
release key Right
until Idle
for x in 15 17 19
key Right until hero $x 5 within 5
key Up 0.2
until Idle
end
# Home from above.
press key Right
key Up 0.3
until hero 22 1 within 6
release key Right
key Left until outcome Success within 15
expect stars 3
