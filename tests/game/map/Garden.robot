# The garden's map grows from level to level, and is the same when the player comes back.
ask returning told
until map stage1 ready within 10
ask win 1
until Level 2 open within 30
ask win 2
until Level 3 open within 30
ask win 3
until Level 4 open within 30
ask win 4
until Level 5 open within 30
ask win 5
until Level 6 open within 30
# The map opens at the player's next level, and doesn't move once it can be seen.
wait 8
ask scene MapScene
until shutter closed within 5
until shutter moving within 10
expect Level 6 open at 790 260
wait 1
expect Level 6 open at 790 260
ask win 6
until Level 7 open within 30
ask win 7
until Level 8 open within 30
ask win 8
until Level 9 open within 30
ask win 9
until Level 10 open within 30
ask win 10
until Level 11 open within 30
ask win 11
until Level 12 open within 30
ask win 12
wait 15
ask scene MapScene
wait 1
until map stage1 ready within 10
until Level 12 done within 1
until Portal done within 1
state
