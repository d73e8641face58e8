# Keys select the levels on the map, and the buttons beside it.
ask returning told
until map stage1 ready within 20
wait 1
# If the keys have moved the view to where there is nothing to select, Enter returns to the level selected before.
key Left 3
wait 1
key Left
wait 1
expect not points at
key Enter
until points at Level 1 within 1
wait 1
# Two presses of Enter lead from the map into the level, even if the first comes before an arrow key is released.
press key Right
wait 0.08
key Enter
wait 0.1
release key Right
until window SimpleLevelInfoWindow Opened within 3
wait 0.5
key Enter
until scene LevelScene within 3
state
# While the map is still growing, Enter selects the level that is about to open.
ask scene MapScene
until scene MapScene within 5
until map stage1 ready within 5
ask win 1
wait 0.3
key Enter
until chosen First Stone Last within 12
until window SimpleLevelInfoWindow Opened within 3
key Escape
wait 1
# Opening a window cancels an Enter that was pressed while the map was growing.
ask win 2
wait 0.3
key Enter
wait 0.1
tap MapUi/Worlds
until Level 3 open within 10
wait 3
expect not window SimpleLevelInfoWindow Opened
key Escape
wait 1
# After an older level has been played, it is still selected, even if the player left it from the pause window. Enter
# already works while a window is opening.
ask choose 1
until window SimpleLevelInfoWindow Opening within 3
key Enter
until window GameUiWindow Opened within 10
wait 3
key Escape
until window PauseWindow Opened within 3
wait 0.5
tap Exit
until scene MapScene within 10
until map stage1 ready within 10
expect points at Level 1
# Going right from the map's last object leads to the buttons beside the map.
for where in Portal "focus Home"
    key Right
    until $where within 2
end
key Down
until focus Boosts within 1
key Enter
until window BoostShopWindow Opened within 2
wait 0.5
key Escape
until focus Boosts within 2
key Left
until not focus Boosts within 1
expect points at Portal
# If a button is selected while the map grows, going left from it leads to the level that has just opened.
key Right
until focus Boosts within 2
ask win 3
until Level 4 open within 10
wait 3
key Left
until points at Level 4 within 2
