# A level that was never saved is there again after the game has ended. Given up, it is forgotten.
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
tap IncWidth
tap Create/Button
until editing TileMode 11x10 within 20
wait 0.5
tap Rock
tap 640 400
wait 3
ask scene ShowRoomScene
until scene ShowRoomScene within 10
until shutter open within 10
ask scene LevelEditorScene
until window ConfirmationPopup Opened within 20
wait 0.5
key Enter
until editing TileMode 11x10 within 10
expect not saved
wait 0.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
wait 0.5
key Enter
until listed 0 within 10
wait 1
ask scene ShowRoomScene
until scene ShowRoomScene within 10
until shutter open within 10
ask scene LevelEditorScene
until listed 0 within 20
wait 1
tap Create
until window LevelCreationWindow Opened within 5
