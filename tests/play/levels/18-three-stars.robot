until progress within 5
ask level 18-in-or-out
until hero 5 2 Idle within 12
# What lies below the lift, and up by the boards.
key Right until hero 14 2 within 9
until Idle
press key Left
until hero 10 2
key Up 0.3
until hero 1 2 within 9
for row in 3 4 5 6
    key Up 0.3
    until hero 1 $row Running within 3
end
release key Left
until Idle
# The lever shuts the door behind him.
key Right until hero 10 6 within 9
until Idle
wait 0.2
key E
until Door 5 6 within 3
# Out through the floor, one half after the other.
key Left until hero 9 6
until Idle
key Down 0.6
until hero 9 5 Idle within 3
press key Left
key Up 0.3
until hero 8 6 within 3
release key Left
until Idle
key Down 0.6
# The lift is free.
until Platform 9 8 within 9
wait 0.8
key Right until outcome Success within 9
expect stars 3
