until progress within 5
ask level 04-sour-company
until hero 2 3 Idle within 12
# Stop on the earth in front of the wall. Aldwen's letter arrives there, and the walker passes below.
key Right until hero 5 3 within 4
until window MessengerWindow Opened within 3
for line in 1 2 3 4
    wait 0.6
    key Enter
end
wait 0.5
# When the walker comes back to the wall, dig down and land on his head.
until Walker 7 1 within 9
until Walker 6 1 within 9
key Down until hero 5 2 Falling within 3
until hero 5 3 within 2
until hero 5 1 Idle within 3
# Jump up the steps, and go home over the hill.
press key Right
until hero 7 1 within 3
key Up 0.3
until hero 10 2 Running within 3
key Up 0.3
until outcome Success within 20
expect stars 3
