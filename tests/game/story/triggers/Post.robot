# Letters don't stop Pelko as he runs. Most just arrive, and wait to be read. Letters that open the
# messenger wait until he stands still in their area, or for his next visit.
ask returning
until map stage1 ready within 20
ask level post
until hero 2 1 Idle within 15
press key Right
until letters 3 unread 3 within 2
expect Running
until hero 9 1 within 3
release key Right
wait 0.5
expect letters 3 unread 3
key Left until hero 6 1 within 3
until window MessengerWindow Opened within 1
# A jump pressed just as the messenger opens doesn't skip a letter.
key Space
wait 0.1
expect letters 6 unread 5
for line in 1 2 3 4 5 6
    wait 0.6
    key Enter
end
wait 0.6
# Pelko can leave the level even from the edge of the light at its exit.
key Right until hero 12 1 within 3
key Right 0.2
until hero 13 1 Idle within 1
until outcome Success within 10
