# On a map with `walk: linear`, the player steps from one level to the next, and past the portal between them.
ask returning told
until map stage1 ready within 60
wait 2
key Left
key Right
wait 1
expect chosen Make Way for the Box
# The panel at the bottom doesn't count as an open window, so the popup for an achievement still appears.
ask count {"jump": 100}
until window AchievementPopup Opened within 5
ask win 1
until chosen Handle With Paws within 10
wait 5
# The gate comes after the last level that the player can play. He has three of the five stars that the gate
# needs, so Enter doesn't open it: the gate isn't "done". Enter doesn't start the previous level either.
key Right
until points at Gate within 2
wait 1
key Enter
wait 2
expect Gate open
expect scene MapScene
key Left
until points at Level 2 within 2
key Left
until chosen Make Way for the Box within 2
key Right
until chosen Handle With Paws within 2
ask win 2
until chosen Once Only within 10
wait 6
key Left
until points at Portal within 2
key Enter
key Left
until chosen Handle With Paws within 2
wait 0.2
key Right
wait 0.2
key Right
wait 0.2
# With enough stars, going to the gate opens it.
key Right
until Gate done within 5
ask choose Level 1
until chosen Make Way for the Box within 2
wait 2
pad A
until scene LevelScene within 10
