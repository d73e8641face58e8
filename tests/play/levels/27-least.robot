until progress within 5
ask level 27-out-of-the-way
until hero 11 2 Idle within 12
# Onto the plate: somewhere a stone dog spits, and the earth stops the seed.
key Right until hero 12 2 within 3
wait 1.5
# The gold in the floor stays. Below the boards, and up behind the dynamite.
key Left until hero 4 2 within 10
until Idle
key Up 0.3
until Idle
key Right until DynamiteCart 6 2 within 8
until Idle
# Over the half stone, down over the stone dog's head, and push.
press key Left
until hero 4 3 within 3
key Up 0.3
until hero 1 2 within 5
release key Left
key Right until DynamiteCart 12 2 within 12
wait 0.3
# The plate clicks. Now the gold in the floor is where to be.
key Left until hero 10 2 within 4
until Idle
key Down until hero 10 1 within 3
until Idle
wait 3
press key Right
key Up 0.3
until outcome Success within 12
expect stars 2
