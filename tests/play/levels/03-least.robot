until progress within 5
ask level 03-the-same-sign
until hero 2 2 Idle within 12
press key Right
until hero 4 2
key Up 0.3
# Aldwen's letter opens by itself.
until window MessengerWindow Opened within 3
release key Right
for line in 1 2 3 4
    key Enter
    wait 0.4
end
key Enter
wait 0.5
press key Right
until hero 9 2
key Up 0.3
until hero 13 3 within 3
release key Right
until Idle
key E
press key Right
until outcome Success within 20
