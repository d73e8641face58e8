until progress within 5
ask level 10-time-waits-for-no-dog
until hero 17 5 Idle within 12
press key Left
until hero 16 5
key Up 0.3
until hero 8 5
key Up 0.4
until hero 4 5 within 5
release key Left
until Idle
wait 0.2
# The road as it is takes too long.
key E
wait 0.2
press key Right
wait 0.2
key Up 0.4
until hero 15 3 within 9
release key Right
until Idle
# The wall at its end is a curtain.
key Right until hero 17 3
until Idle
key Left until hero 4 3 within 9
until Idle
until Door 3 3 within 5
key Right 0.3
until Idle
key Right until hero 5 3
until Idle
for row in 4 5
    key Up 0.3
    until hero 5 $row Idle within 3
end
# So a shorter one.
press key Right
key Up 0.4
until hero 11 5
release key Right
until Idle
wait 0.2
key Down until hero 11 3 within 5
key Left until hero 5 3 within 5
until Idle
for row in 4 5
    key Up 0.3
    until hero 5 $row Idle within 3
end
key Left until hero 4 5
until Idle
wait 0.2
key E
wait 0.2
press key Right
wait 0.2
key Up 0.4
until hero 11 5
release key Right
until hero 11 3 within 3
key Left until outcome Success within 9
expect stars 3
