# Fingers in the level editor. A tap paints one cell. A finger that is held and then dragged paints more cells
# or moves an object. Two fingers zoom, and lifting them restores the normal size. A double tap doesn't hit
# what has just appeared under the finger. The level can then be saved, edited again and played.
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
# On the screen, the centre of cell x,y is at 440 + 50x, 560 - 50y.
wait 0.5
# An empty row is removed without asking.
tap Top/Sub
until editing TileMode 10x9 within 2
tap Top/Add
until editing TileMode 10x10 within 2
ask remember
# Two fingers paint nothing, whether they move or not.
tap Rock
finger 1 600 350
finger 2 700 350
wait 0.1
finger 1 500 350 0.3
finger 2 800 350 0.3
wait 0.5
lift 1
lift 2
wait 1
finger 1 600 350
finger 2 700 350
wait 0.1
lift 1
lift 2
wait 0.5
ask same
# The first finger is held for long enough to paint a cell. The second one restores that cell.
finger 1 440 510
wait 0.6
finger 2 740 510
wait 0.1
lift 1
lift 2
wait 0.5
ask same
# A cell painted by holding a finger on it stays painted, even if two fingers follow later.
finger 1 590 210
wait 0.6
lift 1
wait 0.5
ask remember
tap 690 210
tap Air
# While a thumb rests on the brushes, two other fingers only move the camera. After that, a tap paints again.
finger 3 58 662
wait 0.1
finger 1 640 310
finger 2 840 310
wait 0.1
lift 1
lift 2
wait 0.5
tap 690 210
wait 0.2
lift 3
ask same
tap Rock
finger 1 440 560
wait 0.5
finger 1 890 560 0.5
wait 0.6
lift 1
ask remember
# A column with painted cells is only removed if the player confirms it.
tap Right/Sub
until window ConfirmationPopup Opened within 5
key Escape
wait 0.5
ask same
# Nothing can be painted behind the window that asks how to save, as it would be lost. The second finger
# opens this window, then closes it.
finger 1 890 260
wait 0.5
finger 2 1042 54
wait 0.1
lift 2
until window LevelSaveDialog Opened within 5
wait 0.3
ask remember
finger 1 690 260 0.3
wait 0.4
finger 2 998 230
wait 0.1
lift 2
wait 0.5
lift 1
ask same
tap 890 260

# The floor closes again once a door is deleted, even if the level was saved while the door was there.
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 228 315
until in hand door within 5
wait 0.3
drag 640 360 640 510 0.3
# A double tap on a button that vanishes doesn't press whatever is behind it: behind the tick, the button that
# removes a row; behind SAVE, a cell.
tap 640 650
wait 0.2
tap 640 650
until placed 1 within 2
wait 0.5
expect editing ObjectsMode 10x10
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.3
type One
tap 640 484
wait 0.2
tap 640 484
until saved within 5
wait 0.5
expect saved
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until window LevelCatalogWindow Opened within 5
wait 0.5
tap Level/Edit
until editing TileMode 10x10 within 10
until shutter open within 5
wait 0.5
finger 1 640 510
until in hand door at 4 1 within 2
finger 1 740 460 0.3
wait 0.4
lift 1
expect in hand door at 6 2
# A finger beside the door now moves the camera again, so the door moves on the screen.
drag 300 200 400 200 0.3
wait 0.4
drag 840 460 740 460 0.3
expect in hand door at 4 2
wait 0.5
tap Delete
wait 0.5
ask same

# A double tap in the list adds an object. The second tap doesn't press the bin that appears right there.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 862 100
wait 0.3
tap 430 622
wait 0.2
tap 430 622
wait 0.5
expect in hand dog-gear
# The object covers only its own cell, however big it looks.
tap Accept
wait 0.3
finger 1 690 360
wait 1
lift 1
expect not in hand
finger 1 640 360
until in hand dog-gear within 2
lift 1
wait 0.4
tap Delete
wait 0.5
# After adding an object by keyboard, the tick is selected, not the bin.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
key Down
key Down
key Enter
wait 0.5
expect in hand
expect focus Accept
tap Delete
wait 0.5

# None of the floor is missing: Pelko can run from one end to the other.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 231 100
wait 0.3
tap 388 250
until in hand start within 5
# A finger on the bin doesn't move the camera while the bin is still popping up.
wait 0.2
drag 444 650 244 550 0.1
drag 640 360 440 510 0.3
tap Accept
until placed 1 within 5
tap Hud/Play
until window ConfirmationPopup Opened within 5
key Enter
until hero 0 1 Idle within 20
key Right until hero 9 1 within 10
key Escape
until window PauseWindow Opened within 5
wait 0.5
tap Buttons/Exit
until editing TileMode 10x10 within 20
until shutter open within 10
wait 0.5
# The brush still paints rock after the test run, so a tap makes no hole.
ask remember
tap 640 560
ask same
# The button that adds a column is still under the finger after the first tap.
tap 940 264
wait 0.3
tap 940 264
until editing TileMode 12x10 within 2
