# The pencil at home leads to one's own levels. A drawn level is saved there as a copy, and is found in the list.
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
ask edit 01-good-morning
until editing TileMode 20x8 within 10
wait 1
tap Hud/Save
until window LevelSaveDialog Opened within 5
tap Copy
wait 1
ask scene LevelEditorScene
wait 1
until window LevelCatalogWindow Opened within 10
wait 1
tap Level/Edit
until editing TileMode 20x8 within 10
wait 1
state
