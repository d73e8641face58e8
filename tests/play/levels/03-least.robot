until progress within 5
ask level 03-the-same-sign
until hero 12 2 Idle within 12
press key Left
until hero 10 2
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
until hero 2 3
release key Left
wait 0.3
key E
press key Right
until hero 3 3
key Up 0.3
until outcome Success within 20
expect stars 2
