# Makes a level, paints it, adds a start and an exit, plays it, and saves it twice, the second time as a
# copy. Deletes one of the two and edits the other. Then tests one of the game's own levels.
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
# New levels are 10 cells high, and 5 is the minimum: the sixth tap changes nothing.
for STEP in 1 2 3 4 5 6
    tap DecHeight
end
for STEP in 1 2 3 4 5
    tap IncHeight
end
tap IncWidth
tap Create/Button
until editing TileMode 11x10 within 20
wait 0.5
# On the screen, the centre of cell x,y is at 415 + 50x, 560 - 50y.
tap Rock
for X in 415 465 515 565 615 665 715 765 815 865 915
    tap $X 410
end
expect not saved
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 228 250
until in hand exit within 5
wait 0.5
# The exit stays inside the level, wherever it is dragged.
drag 665 360 1270 360 0.5
expect in hand exit at 10
drag 915 360 815 360 0.5
tap Accept
until placed 1 within 5
# Taps paint only in `TileMode`, not in `ObjectsMode`.
ask remember
tap 640 300
ask same
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 388 250
until in hand start within 5
wait 0.5
drag 665 360 515 360 0.5
tap Accept
until placed 2 within 5
wait 0.5
# Winning leads back to the unsaved level.
tap Hud/Play
until hero within 20
key Right until outcome Success within 20
until window LevelResultWindow Opened within 10
wait 1
key Escape
until editing TileMode 11x10 within 20
expect placed 2
expect not saved
until shutter open within 10
# If the save window is closed before it has quite opened, it can be opened again.
tap Hud/Save
wait 0.08
tap LevelSave/Stage/Panel/Close
wait 1
tap Hud/Save
until window LevelSaveDialog Opened within 5
tap LevelSave/Stage/Panel/Content/Label
type Mine
tap Save/Button
wait 1.5
expect placed 2
# Now that the level has been saved, it can also be saved as a copy.
tap Hud/Save
until window LevelSaveDialog Opened within 5
tap Copy
wait 1.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 2 within 5
until window LevelCatalogWindow Opened within 5
wait 0.6
tap Level/Delete
until window ConfirmationPopup Opened within 5
key Enter
until listed 1 within 5
wait 1
tap Level/Edit
until editing TileMode 11x10 within 10
expect placed 2
key Escape
until window ConfirmationPopup Opened within 5
key Enter
until window LevelCatalogWindow Opened within 5
key Escape
until scene ShowRoomScene within 10
# When the level is opened again later, it still has its name: without one, it couldn't be saved.
until window MainMenuWindow Opened within 10
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until listed 1 within 20
until window LevelCatalogWindow Opened within 5
wait 0.5
tap Level/Edit
until editing TileMode 11x10 within 10
until shutter open within 5
wait 0.5
tap 640 300
until not saved within 2
tap Hud/Save
until window LevelSaveDialog Opened within 5
tap Save/Button
wait 1.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 1 within 5

# A level with gold and letters can be tested, and the editor opens it again afterwards.
ask edit 10-time-waits-for-no-dog
until editing TileMode 17x7 within 10
wait 0.5
# A row that isn't empty is only removed if the player confirms it.
ask remember
tap Top/Sub
until window ConfirmationPopup Opened within 5
key Escape
wait 0.5
ask same
tap Hud/Play
until hero 13 3 Idle within 20
wait 0.5
ask reads Purse/Gold/Amount 0<size=70%>/24</size>
key Escape
until window PauseWindow Opened within 5
wait 0.5
tap Buttons/Exit
until editing TileMode 17x7 within 20
until shutter open within 10
wait 0.5
# The editor points out a letter without a text.
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 858 185
wait 0.3
tap 231 329
until in hand within 5
wait 0.5
tap Accept
wait 0.3
ask reads LogLine Nothing is chosen for it yet
state
