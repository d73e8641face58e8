# Two presses of Enter lead from the map into the level.
ask returning told
until map stage1 ready within 20
wait 1
key Enter
until window SimpleLevelInfoWindow Opened within 3
wait 0.5
key Enter
until scene LevelScene within 3
state
