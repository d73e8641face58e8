# On a map whose levels have an index, the player goes from one to the next, and past the ring between them.
ask returning told
until map stage1 ready within 60
wait 2
key Left
key Right
wait 1
expect chosen Make Way for the Box
# The board below belongs to the map: news come all the same.
ask count {"jump": 100}
until window AchievementPopup Opened within 5
ask win 1
until chosen Handle With Paws within 10
# Three stars are too few for the gate.
ask choose Gate
wait 1
expect Gate open
key Left
until chosen Make Way for the Box within 2
key Right
until chosen Handle With Paws within 2
ask win 2
until chosen Once Only within 10
wait 6
key Left
wait 2
key Enter
key Left
until chosen Handle With Paws within 2
ask choose Gate
wait 1
until Gate done within 5
ask choose Level 1
until chosen Make Way for the Box within 2
wait 2
pad A
until scene LevelScene within 10
