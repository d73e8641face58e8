until progress within 5
ask level 03-the-same-sign
until hero 12 2 Idle within 12
# The gold at the door, and what sticks in the floor.
key Up 0.3
key Left until hero 9
wait 0.3
key Down until hero 9 1
until hero 9 1 Idle
press key Right
key Up 0.3
until hero 11 2
release key Right
wait 0.3
# Over both gaps to the lever.
press key Left
wait 0.1
key Up 0.3
# Aldwen's letter opens by itself.
until window MessengerWindow Opened within 3
for line in 1 2 3 4
    key Enter
    wait 0.4
end
key Enter
until hero 6 3
key Up 0.3
until gold 12 of 18 within 3
release key Left
key Right until hero 2
key E
# Back through the gap; the door is open.
key Right until hero 4
until hero 4 1 Idle
press key Right
key Up 0.3
until hero 5 2
key Up 0.3
until hero 9 3
key Up 0.3
until hero 14 2
until outcome Success within 20
expect stars 3
