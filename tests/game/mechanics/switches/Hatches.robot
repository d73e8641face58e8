# Pelko can push a box over a closed hatch, even if he stops on the way. When the hatches open, a box falls if
# its middle is over a hatch, and stays if not.
ask returning
until map stage1 ready within 20
ask level hatches
until hero 1 3 Idle within 15
key Right until "Box 7 3" within 9
for length in 0.14 0.17 0.2
    for time in 1 2 3 4 5 6 7
        key Right $length
        wait 0.1
    end
end
expect Box 9 3
key Left until hero 3 3 within 5
until Idle
key E
for hatch in 12 16 20 24
    until Box $hatch 1 within 3
end
expect Box 29 3
expect Box 9 3
wait 0.5
key E
until Door 12 2 within 3

# If a hatch has started to open under a box, it closes only once the box has fallen through, however soon
# Pelko leaves the button.
for seconds in 0 0.16 0.32 0.48
    ask level caught
    until hero 1 3 Idle within 15
    key Right until hero 4 3 within 3
    wait $seconds
    key Left until hero 2 3 within 3
    until Box 7 1 within 3
    until Door 7 2 within 3
end

# A rhino in the hole keeps the hatch from closing. Pelko can still push a cart across.
ask level held
until hero 1 2 Idle within 15
key Right until hero 3 2 within 3
until Idle
key E
wait 1
key Right until Cart 9 2 within 5
