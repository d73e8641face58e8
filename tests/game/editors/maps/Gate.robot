# A new gate needs stars even if the player never set their number. The finger that picks up the gate can drag
# it right away, without moving the camera.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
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
tap 226 250
until window ObjectEditorWindow Opened within 2
wait 0.5
tap Accept
until window MapEditorWindow Opened within 2
wait 0.3
finger 1 640 360
until window ObjectEditorWindow Opened within 2
finger 1 540 610 0.5
wait 0.7
lift 1
wait 0.3
tap Accept
until window MapEditorWindow Opened within 2
wait 0.3
tap Save
wait 1
tap Exit
until scene ShowRoomScene within 10
until window MainMenuWindow Opened within 10
wait 0.5
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
wait 2
# "open" only means that the gate is on the revealed part of the map. It still needs stars.
expect Gate open at 540 306
ask choose Gate
wait 0.6
ask reads LogLine This gate wants more stars
