# What fingers do to a level: a tap paints one cell, and a finger that is held paints on. Two fingers only bring the view
# nearer, and there it stays. One more tap takes a step back, also after the level was tried. The button that adds columns
# stays under the finger.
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
tap Rock
finger 1 415 574
wait 0.5
finger 1 865 574 0.5
wait 0.6
lift 1
# The floor closes again where a door was.
ask remember
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 228 315
until in hand door within 5
wait 0.3
drag 640 374 615 524 0.3
tap Accept
until placed 1 within 2
wait 0.3
tap 615 524
until in hand door within 2
wait 0.5
tap Delete
wait 0.5
ask same
for STEP in 1 2 3
    tap Undo
    wait 0.3
end
tap Modes/Tiles

ask remember
finger 1 600 350
finger 2 700 350
wait 0.1
lift 1
lift 2
wait 0.5
ask same
finger 1 600 350
finger 2 700 350
wait 0.1
finger 1 500 350 0.3
finger 2 800 350 0.3
wait 0.5
lift 1
lift 2
wait 1
ask same
# Only now there is a cell.
tap 1050 350
expect not saved
tap Undo
wait 0.3
ask same

wheel 640 360 -4
wait 0.5
finger 1 480 360
wait 0.5
finger 1 800 360 0.5
wait 0.6
lift 1
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 231 100
wait 0.3
tap 388 250
until in hand start within 5
wait 0.3
tap Accept
until placed 1 within 5
tap Hud/Play
until window ConfirmationPopup Opened within 5
key Enter
until hero 4 0 Idle within 20
wait 0.5
key Escape
until window PauseWindow Opened within 5
wait 0.5
tap Buttons/Exit
until editing TileMode 10x10 within 20
until shutter open within 10
wait 0.5
tap Undo
until placed 0 within 2
wait 0.3
tap 954 270
wait 0.3
tap 954 270
until editing TileMode 12x10 within 2
