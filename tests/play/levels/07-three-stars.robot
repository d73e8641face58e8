until progress within 5
ask level 07-the-soft-doorstep
until hero 8 5 Idle within 12
# The doorstep leads to a cellar, and the cellar back up.
key Right until hero 11 5
wait 0.3
key Down until hero 11 2
key Right until hero 13 2
press key Left
until hero 9 2
release key Left
until Idle
for step in 3 4 5
    key Up 0.3
    until hero 9 $step Idle within 3
end
# A piece sticks in the wall of the gap.
key Left until hero 4 3
key Left until hero 3 3
press key Right
until hero 4 3
key Up 0.3
until hero 5 4
release key Right
press key Left
key Up 0.3
until hero 3 5
release key Left
wait 0.2
key E
# Over the gap and through the first door.
press key Right
until hero 3 5
key Up 0.3
until hero 10 5
key Up 0.5
until hero 18 5
release key Right
key Right until hero 19 5
wait 0.3
key Down until hero 19 3
key Left until hero 18 3
key Right until hero 21 3
press key Right
key Up 0.3
until hero 22 4
key Up 0.3
until hero 25 5
until hero 26 1
release key Right
key Left until outcome Success within 20
expect stars 3
