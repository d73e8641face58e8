# Wherever a platform is dragged, it fills two whole cells, and its position is halfway between them. So it
# fits through a shaft two cells wide.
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
for Y in 510 460 410
    tap 590 $Y
    tap 740 $Y
end
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 708 185
wait 0.3
tap 228 330
until in hand platform at 4.5 4 within 5
wait 0.3
drag 665 360 1200 360 0.3
expect in hand platform at 8.5 4
drag 865 360 200 360 0.3
expect in hand platform at 0.5 4
drag 465 360 680 500 0.3
expect in hand platform at 4.5 1
tap Modes/Points
wait 0.3
drag 715 510 665 410 0.3
tap Accept
until placed 1 within 2
wait 0.3
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 231 100
wait 0.3
tap 388 250
until in hand start within 5
wait 0.3
drag 640 360 640 460 0.3
tap Accept
until placed 2 within 5
tap Hud/Play
until window ConfirmationPopup Opened within 5
key Enter
# The platform carries Pelko from the bottom of the shaft to the top.
until hero 4 4 Idle within 30
