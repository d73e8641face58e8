until progress within 5
ask level 17-a-step-with-wings
until hero 8 4 Idle within 12
# Eats what it stands on, and runs home through the gap.
key Down until hero 8 3 within 4
press key Right
until hero 24 1 within 12
until hero 25 1 within 3
for row in 2
    key Up 0.3
    until hero 25 $row Running within 3
end
key Up 0.3
until outcome Success within 9
release key Right
expect stars 1
