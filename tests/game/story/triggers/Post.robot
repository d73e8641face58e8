# Nobody reads on the run: the letter comes when he stands, and a jump that comes too late doesn't close it. Home takes
# him who stands at the edge of its light.
ask returning
until map stage1 ready within 20
ask level post
until hero 2 1 Idle within 15
key Right until hero 9 1 within 4
until window MessengerWindow Opened within 1
key Space
wait 0.1
expect letters 3 unread 2
for line in 1 2 3
    wait 0.6
    key Enter
end
wait 0.6
key Right until hero 12 1 within 3
key Right 0.2
until hero 13 1 Idle within 1
until outcome Success within 10
