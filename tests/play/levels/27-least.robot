until progress within 5
ask level 27-out-of-the-way
until hero 10 2 Idle within 12
# Onto the plate: somewhere a stone dog spits, and the earth stops the seed.
key Right until hero 11 2 within 3
wait 1.5
# The gold in the floor stays. Below the boards, and up behind the dynamite.
key Left until hero 3 2 within 10
until Idle
key Up 0.3
until Idle
key Left until hero 2 3 within 3
until Idle
wait 0.6
key Right until DynamiteCart 5 2 within 8
# Down over the stone dog's head, and push.
key Left until hero 1 2 within 5
key Right until DynamiteCart 11 2 within 12
wait 0.3
# The plate clicks. Now the gold in the floor is where to be.
key Left until hero 9 2 within 4
until Idle
key Down until hero 9 1 within 3
until Idle
wait 3
press key Right
key Up 0.3
until outcome Success within 12
expect stars 1
