# Objects clear the ground in their cell. Once the cell has no more objects, the ground comes back, even if
# the level was saved in between.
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
# On the screen, the centre of cell x,y is at 440 + 50x, 560 - 50y.
tap Rock
tap 640 510
tap 690 510
ask remember
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 396 185
wait 0.3
tap 228 330
until in hand box within 5
wait 0.3
drag 640 360 640 510 0.3
tap Accept
until placed 1 within 5
wait 0.3
# Another object in the same cell.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 388 330
until in hand ball within 5
wait 0.3
drag 640 360 640 510 0.3
tap Accept
until placed 2 within 5
wait 0.3
finger 1 640 510
until window PickSceneObjectWindow Opened within 5
lift 1
wait 0.3
tap 630 210
until in hand box within 5
wait 0.3
drag 640 510 690 510 0.3
tap Accept
until placed 2 within 5
wait 0.3
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.3
type One
tap Save/Button
until saved within 5
wait 1
for X in 640 690
    finger 1 $X 510
    until in hand within 5
    lift 1
    wait 0.3
    tap Delete
    wait 0.5
end
expect placed 0
ask same
