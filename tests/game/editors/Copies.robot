# Copies the game's own content for the player: first one level, then the map with all of its levels.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Production
until window EditorActionSelectorWindow Opened within 5
tap Levels
until listed 12 within 20
until window LevelCatalogWindow Opened within 5
wait 0.5
# Copies the level that is open in the editor. The game asks first, because the copy would leave out the
# latest change. After a test run, the copy includes that change, so the game doesn't ask.
tap Level/Edit
until editing TileMode within 10
wait 0.5
tap 640 360
expect not saved
ask do Copy current level (* -> Local)
until window ConfirmationPopup Opened within 5
key Escape
wait 0.5
tap Hud/Play
until Idle within 20
wait 0.5
key Escape
until window PauseWindow Opened within 5
wait 0.5
tap Buttons/Exit
until editing TileMode within 20
until shutter open within 5
wait 0.5
ask do Copy current level (* -> Local)
wait 1
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 1 within 5
until window LevelCatalogWindow Opened within 5
wait 0.5
key Escape
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Production
until window EditorActionSelectorWindow Opened within 5
tap Levels
until listed 12 within 20
until window LevelCatalogWindow Opened within 5
wait 0.5
tap Level/Play
until Idle within 20
wait 0.5
key Escape
until window PauseWindow Opened within 5
wait 0.5
tap Buttons/Exit
until window LevelCatalogWindow Opened within 20
until shutter open within 5
wait 0.5
# With the list of levels open, copies the level that was played last. The game asks before replacing the
# first copy, then opens the new one in the editor.
ask do Copy current level (* -> Local)
until window ConfirmationPopup Opened within 5
key Enter
until editing TileMode within 5
until not window LevelCatalogWindow within 2
wait 0.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
key Enter
until listed 1 within 5
until window LevelCatalogWindow Opened within 5
wait 0.5
key Escape
until window MainMenuWindow Opened within 10
wait 0.5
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
wait 2
until window MapEditorWindow Opened within 20
wait 1
tap Exit
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until listed 12 within 20
state
