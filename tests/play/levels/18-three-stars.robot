until progress within 5
ask level 18-in-or-out
until hero 1 1 Idle within 12
# Run past the lever, climb the planks, and enter the room while it is open.
press key Right
until hero 2 1
for row in 2 3
    key Up 0.3
    until hero 2 $row Running within 3
end
key Up 0.3
# Dig a hole above the trampoline, which throws Pelko back up.
until hero 7 4 within 6
release key Right
until Idle
key Up 0.3
until Idle
key Right until hero 11 4 within 6
until Idle
key Down until hero 11 3 within 4
until hero 11 2 Idle within 3
press key Left
until hero 10 4 Running within 5
# Dig down through the golden earth, and go to the lever.
until hero 8 4 within 5
release key Left
until Idle
key Down until hero 8 1 within 5
key Left until hero 3 1 within 5
until Idle
key Right until hero 5 1 within 5
until Idle
key E
until Door 6 4 within 3
# Jump back in through the hole above the trampoline, and go home.
press key Right
until hero 9 1 within 5
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
