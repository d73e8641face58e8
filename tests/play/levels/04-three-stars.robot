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
until Walker 9 1
until Walker 6 1
key Right 0.45
until hero 5 1 Idle within 4
# Up the steps, over the hill and home.
press key Right
until hero 9 1
key Up 0.3
until hero 10 2 Running
key Up 0.3
until outcome Success within 20
expect stars 3
