# The player plays his own copy of the game's map. His progress there doesn't affect the game's own map.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
wait 1
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Production
until window EditorActionSelectorWindow Opened within 5
tap Buttons/Map
until window MapEditorWindow Opened within 20
wait 1
ask do Copy map + levels (Production -> Local)
until window ConfirmationPopup Opened within 5
key Enter
wait 3
until window MapEditorWindow Opened within 20
until shutter open within 5
wait 1
tap Exit
until window MainMenuWindow Opened within 20
wait 1
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
wait 2
ask choose 1
wait 1
key Enter
until hero 6 5 Idle within 15
# Drop into the pit and pull the lever that opens the door. Then dig out through the pit's floor, and climb
# the ledges.
key Left until hero 1 3
key Right until hero 3 3
until Idle
wait 0.2
key E
until Door 9 6 within 3
key Left until hero 2 3
until Idle
wait 0.2
key Down until hero 2 1 within 6
key Right until hero 7 1
until Idle
for step in 2 3 4 5
    key Up 0.3
    until hero 7 $step Idle within 3
end
# Dig straight through the step of earth on the hill, instead of climbing it to the gold above.
press key Right
until hero 10 5
key Up 0.3
until hero 11 6 Running
key Up 0.3
until hero 18 1 within 20
release key Right
key Left until outcome Success within 20
expect stars 2
until window LevelResultWindow Opened within 5
wait 3
key Enter
until map stage1 ready within 20
until Level 1 done within 5
expect purse Stage1_Star 2
# The game's own map isn't affected.
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
until shutter open within 5
wait 1
tap Play/Button
until map stage1 ready within 20
wait 1
expect Level 1 open
expect not purse Stage1_Star
