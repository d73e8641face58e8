until progress within 5
ask level 26-hole-sweet-hole
until hero 17 1 Idle within 12
# The lever up there opens the way below.
key Right until hero 18 1 within 3
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 18 $row Idle within 3
end
key Left until hero 17 5 within 3
until Idle
wait 0.2
key E
until Door 15 2 within 3
key Right until hero 19 1 within 5
# The next one the way to the third, and that an upper door.
key Left until hero 13 1 within 6
until Idle
wait 0.2
key E
until Door 10 2 within 3
key Left until hero 7 1 within 6
until Idle
wait 0.2
key E
until Door 15 6 within 3
# Up the planks: there is the last door before home, and it is shut.
key Right until hero 8 1 within 3
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 8 $row Idle within 3
end
key Left until hero 6 1 within 4
until Idle
# What he opened on the way has shut two doors up there. So back the way he came, and each once more.
key Right until hero 13 1 within 6
until Idle
wait 0.2
key E
until Door 10 6 within 3
key Right until hero 18 1 within 6
until Idle
wait 0.2
for row in 2 3 4 5
    key Up 0.3
    until hero 18 $row Idle within 3
end
key Left until hero 17 5 within 3
until Idle
wait 0.2
key E
until Door 5 6 within 3
# Now the upper floor is open from end to end. Home lies below it.
press key Left
until hero 8 5
key Up 0.3
until hero 3 5 within 6
release key Left
until Idle
key Left until hero 1 5 within 3
until Idle
key Down until hero 1 1 within 5
until Idle
key Right until outcome Success within 9
expect stars 2
