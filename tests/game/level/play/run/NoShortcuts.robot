# Tries shortcuts that players may take instead of solving a level. None of them wins it.
ask returning
until map stage1 ready within 20

# A late jump over the gap under the low roof, without digging.
ask level 07-the-soft-doorstep
until hero 3 5 Idle within 12
press key Right
until hero 8 5 within 3
wait 0.3
key Up 0.1
until hero 10 2 within 2
release key Right

# Running over the bridge while the door is still shut: there is no way back.
ask level 12-once-only
until hero 12 5 Idle within 12
key Right until hero 17 5 within 3
wait 1.2
key Left until restarts 1 within 9

# Following the onion (a `Spider`) around the stones, without digging up the earth between them.
ask level 15-stay
until hero 3 8 Idle within 12
key Right until hero 4 8 within 3
until Spider 4 7 within 20
key Right until hero 13 5 within 12
key Left until restarts 1 within 9

# Running across the whole floor at once, hopping over each block of earth.
ask level 19-now-and-then
until hero 4 4 Idle within 12
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
press key Right
for column in 7 11
    until hero $column 4 within 3
    key Up 0.25
end
wait 1.35
key Up 0.25
until restarts 1 within 5
release key Right

# Hopping across in a steady rhythm, without watching the floor.
ask level 19-now-and-then
until restarts 0 within 5
until hero 4 4 Idle within 12
until FadingPlatform 8 3 away within 9
until FadingPlatform 8 3 there within 9
wait 3.8
press key Right
for hop in 1 2 3 4 5 6 7 8 9 10
    key Up 0.15
    wait 0.45
end
until restarts 1 within 1
release key Right

# Filling only one of the two holes with a box, and jumping over the other.
ask level 23-boxes-first
until hero 8 2 Idle within 12
key Right until Cart 11 2 within 12
until Cart 17 1 within 8
until Idle
press key Right
until hero 16 2 within 5
wait 0.05
key Up 0.3
until restarts 1 within 5
release key Right

# Pulling the lever that opens the hole, then a late jump over it.
ask level 26-hole-sweet-hole
until hero 13 1 Idle within 12
key Right until hero 19 1 within 9
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 19 $row Idle within 3
end
press key Left
wait 0.1
key Up 0.3
until hero 14 5 within 6
release key Left
until Idle
wait 0.2
key E
until Door 16 5 within 3
wait 0.3
press key Left
until hero 12 5 within 3
wait 0.32
key Up 0.1
until restarts 1 within 5
release key Left
