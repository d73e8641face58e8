until progress within 5
ask level 18-in-or-out
until hero 5 2 Idle within 12
# Straight up, and into the room with the lever.
press key Left
until hero 1 2 within 9
for row in 3 4 5 6
    key Up 0.3
    until hero 1 $row Running within 3
end
release key Left
until Idle
# The golden floor first: the lift carries him up to a door that is shut.
key Right until hero 8 6 within 9
until Idle
key Down 0.6
until hero 8 5 Idle within 3
press key Right
key Up 0.3
until hero 9 6 within 3
release key Right
until Idle
key Down 0.6
until hero 9 9 within 9
# Down again, and off to the lever. It shuts the other door, and opens home.
until hero 9 6 within 9
key Right until hero 10 6 within 4
until Idle
wait 0.2
key E
until Door 5 6 within 3
until Platform 9 4 within 20
until Platform 9 5 within 20
wait 0.3
key Left until hero 9 6 within 4
until hero 9 9 within 9
wait 0.5
key Right until outcome Success within 9
expect stars 1
