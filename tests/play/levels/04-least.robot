until progress within 5
ask level 04-sour-company
until hero 2 3 Idle within 12
key Right until hero 5 3 within 4
until window MessengerWindow Opened within 3
for line in 1 2 3 4
    wait 0.6
    key Enter
end
# Dig down without looking: the walker has just gone by, turns round and bites.
until Walker 7 1 within 9
key Down until hero 5 1 within 3
until restarts 1 within 9
until hero 2 3 Idle within 12
# Try again, and dig while the walker is coming closer.
key Right until hero 5 3 within 4
until Walker 7 1 within 9
until Walker 6 1 within 9
key Down until hero 5 2 Falling within 3
until hero 5 3 within 2
press key Right
until hero 7 1 within 4
key Up 0.3
until hero 10 2 Running within 3
key Up 0.3
until outcome Success within 20
expect stars 3
