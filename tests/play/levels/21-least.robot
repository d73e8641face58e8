until progress within 5
ask level 21-a-floor-to-eat
until hero 2 3 Idle within 12
# The floor first. Then the trampoline stands too low for the planks.
key Right until hero 7 2 within 9
until Idle
key Down until hero 7 1 within 3
key Right until hero 13 1 within 9
until Idle
for row in 2 3 4
    key Up 0.3
    until hero 13 $row Idle within 3
end
press key Right
until hero 14 4 within 3
key Up 0.3
until outcome Success within 9
expect stars 1
