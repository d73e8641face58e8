until progress within 5
ask level 21-a-floor-to-eat
until hero 2 3 Idle within 12
# Through the earth below the trampoline: it drops behind him.
key Right until hero 7 2 within 9
until Trampoline 5 2 within 4
# Over it, and push it across the golden floor, which carries it.
press key Left
until hero 6 2
key Up 0.3
until hero 3 2 within 6
release key Left
until Idle
key Right until Trampoline 9 2 within 8
until Idle
# Up to the planks.
press key Up
key Right until hero 9 3 within 3
release key Up
until hero 10 6 Idle within 4
key Left until hero 8 6 within 3
until Idle
key Right until hero 11 6 within 3
until Idle
# Now the floor is a treat again. Home lies behind it.
key Right until hero 13 4 within 3
until Idle
key Left until hero 11 4 within 3
until hero 11 2 Idle within 3
key Down until hero 11 1 within 3
until Idle
key Left until hero 7 1 within 9
until Idle
# Down there the trampoline moves aside before the planks.
key Right until Trampoline 15 1 within 9
until Idle
key Left until hero 13 1 within 3
until Idle
for row in 2 3 4
    key Up 0.3
    until hero 13 $row Idle within 3
end
press key Right
until hero 14 4 within 3
key Up 0.3
until outcome Success within 9
expect stars 3
