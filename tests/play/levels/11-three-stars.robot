until progress within 5
ask level 11-down-the-shaft
until hero 7 7 Idle within 12
# The pillar below the dynamite: dig, and step back.
key Right until hero 10 7
key Left until hero 9 7
until Dynamite 10 7
wait 0.3
# It is a step to the piece on the shelf.
press key Right
key Up 0.4
until hero 10 8
release key Right
until Idle
press key Right
key Up 0.4
until hero 13 9
release key Right
until Idle
# Down behind it.
key Right until hero 15 8
key Left 0.1
until Idle
# Left with it, and down the shaft beside the gold.
key Left until Dynamite 5 6 within 9
until Dynamite 5 4
wait 2
# Over the shaft first, then after it.
press key Left
until hero 5 7
key Up 0.3
until hero 1 7
release key Left
until Idle
press key Right
until hero 3 7
key Up 0.1
until hero 4 8
release key Right
until Idle
key Right until hero 5 7
until hero 5 4
key Left until hero 1 4
until Idle
press key Right
key Up 0.3
until hero 3 4
release key Right
until Idle
# The other shaft has gold, too, and planks beside it.
press key Right
until hero 7 4
release key Right
until Idle
for step in 5 6 7
    key Up 0.3
    until hero 7 $step Idle within 3
end
press key Right
until hero 17 4
release key Right
until Idle
key Left until hero 15 4
until Idle
for step in 5 6 7
    key Up 0.3
    until hero 15 $step Idle within 3
end
key Left until hero 5 4 within 12
key Left until hero 2 4
until Idle
wait 0.2
# Home lies below the soft floor.
key Down until hero 2 1 within 5
key Right until outcome Success within 20
expect stars 3
