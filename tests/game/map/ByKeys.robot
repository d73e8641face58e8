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
# Pressed while the land still spreads, Enter means the burrow that it will reach.
ask scene MapScene
until scene MapScene within 5
until map stage1 ready within 5
ask win 1
wait 0.3
key Enter
until chosen First Stone Last within 12
