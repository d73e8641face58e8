# Every text in the level editor and the map editor must be readable. tools/texts replaces "German" with each
# language.
ask returning told
until map stage1 ready within 20
for language in German
    ask language $language
end
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
texts
tap Production
until window EditorActionSelectorWindow Opened within 5
texts
tap Levels
until listed 12 within 20
until window LevelCatalogWindow Opened within 5
wait 0.5
texts
tap Level/Edit
until editing TileMode within 20
until shutter open within 5
wait 1
texts
wait 3
tap Hud/Debug
wait 0.5
texts
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
for tab in 440 650 860
    tap $tab 101
    wait 0.3
    texts
end
tap 650 101
wait 0.3
for category in 376 542 708 874
    tap $category 185
    wait 0.3
    texts
end
# Adds a cutscene in which Pelko runs: an object with parameters and points, whose texts are checked next.
tap 708 320
until editing EditingObject within 5
wait 0.5
drag 640 360 540 360 0.3
wait 0.3
texts
tap Buttons/Parameters
wait 0.5
texts
tap Parameters/Close
wait 0.3
tap Modes/Points
wait 0.5
texts
tap Accept
wait 0.5
tap Hud/Exit
until window ConfirmationPopup Opened within 5
wait 0.3
texts
key Enter
until window LevelCatalogWindow Opened within 10
wait 0.5
key Escape
until window MainMenuWindow Opened within 20
wait 0.5

# A new level has no start, so a test run only shows a message.
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
texts
tap Levels
until window LevelCatalogWindow Opened within 20
wait 0.5
tap Create
until window LevelCreationWindow Opened within 5
texts
tap Create/Button
until editing TileMode 10x10 within 20
wait 0.5
tap Hud/Play
wait 0.5
texts
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
type One
texts
tap Save/Button
wait 0.5
texts
# Saves a copy with the same name two minutes later, so the list must tell the two apart.
ask later 120
tap Hud/Save
until window LevelSaveDialog Opened within 5
wait 0.5
texts
tap Copy
wait 1
tap Hud/Exit
until window ConfirmationPopup Opened within 5
wait 0.3
texts
key Enter
until window LevelCatalogWindow Opened within 10
wait 0.5
tap Level/Delete
until window ConfirmationPopup Opened within 5
wait 0.3
texts
key Escape
wait 0.5
key Escape
until window MainMenuWindow Opened within 20
wait 0.5
texts

tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Buttons/Map
until window MapEditorWindow Opened within 20
wait 1
tap Hud/Add
until window PlaceableSelectorWindow Opened within 2
wait 0.3
texts
tap 440 101
wait 0.3
texts
# Places a burrow, and chooses the level that it leads to.
tap 230 101
wait 0.3
tap 388 250
until window ObjectEditorWindow Opened within 2
wait 0.5
texts
tap 1012 145
wait 0.5
texts
tap 1012 350
wait 0.3
tap Accept
wait 0.5
texts
tap Hud/Debug
wait 0.5
texts
tap Exit
until window ConfirmationPopup Opened within 5
wait 0.3
texts
