# The player makes a map with two new levels, and plays it. Then he deletes one of the levels, which leaves a
# caved-in burrow on the map. Last, he chooses a garden that is still locked.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until window LevelCatalogWindow Opened within 20
wait 0.5
tap Create
until window LevelCreationWindow Opened within 5
tap Create/Button
until editing TileMode 10x10 within 20
wait 0.5
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
type One
tap Save/Button
wait 1.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 1 within 5
until window LevelCatalogWindow Opened within 5
wait 0.5
# The level can't be played before it has a start.
tap Level/Play
wait 0.6
ask reads LogLine This level has no start
until window LevelCatalogWindow Opened within 5
wait 0.5
tap Level/Edit
until editing TileMode 10x10 within 20
until shutter open within 5
wait 0.5
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 388 250
until in hand start at 4 4 within 5
wait 0.3
tap Accept
until placed 1 within 2
wait 0.3
# Objects move along when a column is added on the left.
tap Left/Add
until editing TileMode 11x10 within 2
wait 0.5
finger 1 690 360
until in hand start at 5 4 within 2
lift 1
# The tick button can't be pressed until it has popped up.
wait 0.3
tap Accept
wait 0.5
# Closing the window saves nothing.
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
tap LevelSave/Stage/Panel/Close
wait 1
expect not saved
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
tap Save/Button
wait 1.5
expect saved
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
tap LevelSave/Stage/Panel/Content/Label
key Backspace
key Backspace
key Backspace
type Two
tap Copy
wait 1.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 2 within 5
until window LevelCatalogWindow Opened within 5
wait 0.5
key Escape
until scene ShowRoomScene within 10
until window MainMenuWindow Opened within 10
wait 0.5

tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Buttons/Map
until window MapEditorWindow Opened within 20
wait 1
# For each burrow, choose the first level in the list. The list leaves out levels that are already on the map.
for PLACE in "640 640" "540 590"
    tap Hud/Add
    until window PlaceableSelectorWindow Opened within 2
    wait 0.3
    tap 388 250
    until window ObjectEditorWindow Opened within 2
    wait 0.5
    tap 1012 145
    wait 0.3
    tap 1012 350
    wait 0.3
    drag 640 310 $PLACE 0.5
    wait 0.3
    tap Accept
    until window MapEditorWindow Opened within 2
    wait 0.3
    ask reads LogLine This level has no exit
end
tap Save
wait 1
tap Exit
until scene ShowRoomScene within 10
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
wait 2
tap 540 306
until chosen One within 2
state

# Deletes one of the levels, though the map still uses it. The level's burrow has then caved in: selecting it
# shows a message instead of the level's window.
ask scene ShowRoomScene
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until window LevelCatalogWindow Opened within 20
wait 0.5
key Up
key Up
key Up
key Left
expect focus Delete
key Enter
until window ConfirmationPopup Opened within 5
wait 0.5
key Enter
until not window ConfirmationPopup within 5
# Pressing Enter again doesn't delete the other level.
key Enter
wait 0.5
expect not window ConfirmationPopup
expect focus Edit
expect listed 1
key Escape
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
wait 2
expect Level 1 done
ask choose 1
wait 0.6
ask reads LogLine This burrow has caved in
expect not window SimpleLevelInfoWindow
ask scene ShowRoomScene
until window MainMenuWindow Opened within 10
until shutter open within 5
wait 0.5
# The map editor also reports the missing level.
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Buttons/Map
until window MapEditorWindow Opened within 20
until shutter open within 5
wait 1
drag 640 400 640 300 0.3
wait 0.5
finger 1 640 540
until window ObjectEditorWindow Opened within 2
lift 1
wait 0.5
tap Accept
wait 0.6
ask reads LogLine Nothing is chosen for it yet
tap Exit
until window ConfirmationPopup Opened within 5
key Enter
until scene ShowRoomScene within 10
until window MainMenuWindow Opened within 10
until shutter open within 5
wait 0.5

# The next garden is still locked. The player can choose it to make levels for it, but "Play" opens the first
# garden.
tap Stage/Garden
wait 0.5
key Down
key Down
key Enter
wait 0.3
ask reads Garden/Label 2 - The Garden Beyond
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until window LevelCatalogWindow Opened within 20
until shutter open within 5
wait 1.5
expect listed 0
key Escape
until window MainMenuWindow Opened within 10
until shutter open within 5
wait 0.5
ask reads Garden/Label 2 - The Garden Beyond
tap Play/Button
until map stage1 ready within 10
