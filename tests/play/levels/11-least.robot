until progress within 5
ask level 11-down-the-shaft
until hero 4 5 Idle within 12
# Below the dynamite, and down the shaft before it.
key Right until hero 18 1 within 20
# Up again on the right.
for step in 2 3 4 5 6 7
    key Up 0.3
    until hero 18 $step Idle within 3
end
# The dynamite is pushed to the half stone at the start, and from there down the shaft.
press key Left
until Dynamite 3 5 within 12
wait 0.7
key Up 0.5
until hero 1 5 within 3
release key Left
until Idle
press key Right
key Up 0.1
until hero 2 6
release key Right
until Idle
key Right until Dynamite 13 within 15
wait 3
key Right until hero 14 1 within 5
key Left until outcome Success within 20
expect stars 2
