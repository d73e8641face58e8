until progress within 5
ask level 11-handle-with-paws
until hero 5 7 Idle within 12
# Dig a shaft beside the brittle stone, and climb back up the planks.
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
# Dig through the pillar below the dynamite, and go down the new shaft. Climb the planks again, and push the
# dynamite into that shaft.
key Left until hero 8 4 within 9
until Idle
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
# Follow the dynamite down, and jump for the gold there.
key Left until hero 8 4 within 5
until Idle
key Left until hero 5 4
until Idle
for direction in Right Left Right Left Left
    press key $direction
    key Up 0.3
    wait 0.3
    release key $direction
    until Idle
end
key Left until hero 1 4
key Right until hero 4 4
until Idle
wait 0.2
key Down until hero 4 1 within 5
# Climb the planks on the right to the gold and the toy piece at the top. Come back down through both shafts.
key Right until hero 18 1 within 9
until Idle
wait 0.2
for row in 2 3 4 5 6 7 8 9
    key Up 0.3
    until $row Idle within 3
end
key Left until hero 8 4 within 12
until Idle
key Left until hero 4 1 within 12
key Right until outcome Success within 20
expect stars 3
