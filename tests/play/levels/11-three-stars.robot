until progress within 5
ask level 11-handle-with-paws
until hero 5 7 Idle within 12
# A shaft beside the brittle stone, and up the planks.
key Right until hero 8 7
until Idle
wait 0.2
key Down until hero 8 4 within 9
key Right until hero 13 4 within 9
until Idle
wait 0.3
for row in 5 6 7
    key Up 0.3
    until $row Idle within 3
end
# Through the pillar below the dynamite, and over: it is a step to the piece on the shelf.
key Left until hero 10 7 within 9
until Idle
until Dynamite 11 7
wait 0.3
press key Right
key Up 0.3
until hero 11 8
release key Right
until Idle
wait 0.3
press key Right
key Up 0.4
until hero 14 9
release key Right
until Idle
# Around to its other side, and into the new shaft with it.
key Left until hero 8 4 within 9
key Right until hero 13 4 within 9
until Idle
wait 0.3
for row in 5 6 7
    key Up 0.3
    until $row Idle within 3
end
key Left until Dynamite 8 4 within 12
until Idle
wait 2
# After it; what hangs there wants a jump.
key Left until hero 8 4 within 5
until Idle
key Left until hero 5 4
until Idle
for side in Right Left Right Left Left
    press key $side
    key Up 0.3
    wait 0.3
    release key $side
    until Idle
end
key Right until hero 4 4
until Idle
wait 0.2
key Down until hero 4 1 within 5
key Right until outcome Success within 9
expect stars 3
