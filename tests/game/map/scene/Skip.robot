# Watching a video to its end skips a level. Leaving it early doesn't.
ask returning told
until map stage1 ready within 20
ask choose 1
until window SimpleLevelInfoWindow Opened within 2
tap Skip
until Level 2 open within 10
wait 8
ask choose 2
until window SimpleLevelInfoWindow Opened within 2
tap Skip
wait 1
key Escape
wait 1
until map stage1 ready within 5
wait 3
expect Level 2 open
