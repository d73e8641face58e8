until progress within 5
ask level 04-sour-company
until hero 2 3 Idle within 12
key Right until hero 4
# Aldwen's letter comes when he stands at the edge.
until window MessengerWindow Opened within 3
for line in 1 2 3 4
    wait 0.6
    key Enter
end
wait 0.5
# He comes back to the wall: down onto his head.
until Walker 7 1 within 9
until Walker 6 1 within 9
press key Right
until hero 7 1 within 3
# Up the steps, over the hill and home.
key Up 0.3
until hero 10 2 Running within 3
key Up 0.3
until outcome Success within 20
expect stars 3
