# A level without a start: the map editor warns about it, and its burrow on the map can't be entered.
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
key Escape
until window MainMenuWindow Opened within 10
wait 0.5

tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Buttons/Map
until window MapEditorWindow Opened within 20
wait 1
# Places a burrow, and chooses the new level for it.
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
tap Accept
until window MapEditorWindow Opened within 2
wait 0.3
ask reads LogLine This level has no start
tap Save
wait 1
tap Exit
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
wait 2
ask choose 1
wait 0.6
ask reads LogLine This burrow has caved in
expect not window SimpleLevelInfoWindow
