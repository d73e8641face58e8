# Saves a copy of one of the game's levels among the player's own, and opens the copy from their list. Its box
# and its lamp still have the skins that were chosen for them.
ask returning told
until map stage1 ready within 10
ask scene ShowRoomScene
until window MainMenuWindow Opened within 10
until shutter open within 10
wait 1
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until window LevelCatalogWindow Opened within 10
ask edit 09-make-way-for-the-box
until editing TileMode 22x9 within 10
wait 1
tap Modes/Objects
# Two fingers only change the view, and don't pick up the object.
finger 1 392 235
finger 2 592 235
wait 1
expect not in hand
lift 1
lift 2
wait 0.5
finger 1 392 235
until in hand box at 5 6 look 3 within 5
lift 1
wait 0.5
tap Buttons/Skin
expect in hand box at 5 6 look 1
# Escape puts the box down. While the box's buttons shrink away, Enter still presses the selected one. The box
# must stay as it is.
key Left
key Right
wait 0.2
key Escape
key Enter
wait 0.5
finger 1 992 185
until in hand lamp at 17 7.5 look 2 within 5
# Two fingers don't move a picked-up object, either.
finger 2 592 235
wait 0.1
finger 1 892 185 0.3
wait 0.5
expect in hand lamp at 17 7.5 look 2
lift 2
lift 1
wait 0.5
tap Buttons/Skin
expect in hand lamp at 17 7.5 look 3
tap Accept
wait 0.5
tap Hud/Save
until window LevelSaveDialog Opened within 5
tap Copy
wait 1
ask scene LevelEditorScene
wait 1
until window LevelCatalogWindow Opened within 10
wait 1
# The first key press only shows which button is selected: the plus. The next one leads to Edit, not to the
# bin.
key Up
key Up
expect focus Edit
key Enter
until editing TileMode 22x9 within 10
wait 1
tap Modes/Objects
finger 1 392 235
until in hand box at 5 6 look 1 within 5
lift 1
wait 0.5
tap Accept
wait 0.5
finger 1 992 185
until in hand lamp at 17 7.5 look 3 within 5
lift 1
wait 0.5
state
