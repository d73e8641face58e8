# On a map whose levels have an index, the player goes from one to the next, and past the ring between them.
ask returning told
until map stage1 ready within 60
wait 2
key Left
key Right
wait 1
expect chosen Leave a Stair
ask win 1
until chosen First Stone Last within 10
key Left
until chosen Leave a Stair within 2
key Right
until chosen First Stone Last within 2
ask win 2
until chosen The Soft Doorstep within 10
wait 6
key Left
wait 2
key Enter
key Left
until chosen First Stone Last within 2
ask choose Gate
wait 1
until Gate done within 5
ask choose Level 1
until chosen Leave a Stair within 2
wait 2
pad A
until scene LevelScene within 10
