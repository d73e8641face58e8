# The player's own maps leave out the story: no dialog interrupts him when the ring appears. The finished ring
# leads to his own map of the next garden.
ask returning
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
# Copies the maps of both gardens: Down chooses the second garden, Up the first one again.
for DIRECTION in Down Up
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
    wait 3
    until window MapEditorWindow Opened within 20
    until shutter open within 5
    wait 1
    tap Exit
    until window MainMenuWindow Opened within 20
    wait 1
    tap Stage/Garden
    wait 0.5
    key $DIRECTION
    key $DIRECTION
    key Enter
    wait 0.3
end
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap TestMap
until map stage1 ready within 10
ask win 1
until Portal within 20
wait 12
ask scene MapScene
wait 1
until shutter open within 10
wait 2
expect map stage1 ready
expect points at Level 2
ask earn Stage1_Artifact 8
until window ArtifactWindow Opened within 10
wait 0.5
key Enter
until map stage2 ready within 30
