# In a copy of the first map, a level is picked up, moved and put down, and a gate is added and deleted. Once
# the map is saved, the editor closes without asking.
ask returning told
until map stage1 ready within 20
ask scene MapEditorScene
until window MapEditorWindow Opened within 20
wait 1
ask do Copy map (Production -> Local)
until window ConfirmationPopup Opened within 5
key Enter
wait 2
until window MapEditorWindow Opened within 20
wait 1
finger 1 740 320
until window ObjectEditorWindow Opened within 2
lift 1
drag 740 310 500 250 0.5
tap Buttons/Parameters
wait 0.3
tap Less
tap Accept
until window MapEditorWindow Opened within 2
tap Hud/Add
until window PlaceableSelectorWindow Opened within 2
wait 0.2
tap 226 230
until window ObjectEditorWindow Opened within 2
wait 0.5
tap Delete
until window MapEditorWindow Opened within 2
tap Save
wait 1
tap Exit
until scene ShowRoomScene within 10
