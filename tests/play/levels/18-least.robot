until progress within 5
ask level 18-in-or-out
until hero 1 1 Idle within 12
# Pull the lever on the way. It opens the exit, but shuts the room in front of it.
key Right until hero 5 1 within 5
until Idle
key E
until Door 6 4 within 3
# The trampoline only throws Pelko against the earth.
press key Right
until hero 9 1 within 5
key Up 0.3
until hero 11 2 within 3
release key Right
wait 0.5
# So pull the lever again, and climb the planks.
press key Left
until hero 6 1 within 9
release key Left
key Left until hero 5 1 within 4
until Idle
key E
until Door 6 5 within 3
key Left until hero 1 1 within 4
press key Right
until hero 2 1
for row in 2 3
    key Up 0.3
    until hero 2 $row Running within 3
end
key Up 0.3
# Jump over the golden earth, and dig down through the earth above the trampoline.
until hero 7 4 within 5
key Up 0.2
until hero 11 4 within 3
release key Right
until Idle
key Down until hero 11 3 within 4
until hero 11 2 Idle within 3
press key Left
until hero 10 4 Running within 5
# Dig down through the golden earth to the lever. Then jump back in through the hole above the trampoline.
until hero 8 4 within 5
release key Left
until Idle
key Down until hero 8 1 within 5
key Left until hero 5 1 within 5
until Idle
key E
until Door 6 4 within 3
press key Right
until hero 9 1 within 5
key Up 0.3
until outcome Success within 9
release key Right
