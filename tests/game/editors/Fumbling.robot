# Random taps and keys never crash the editors.
ask returning told
until map stage1 ready within 10
for SEED in 3 4 7
    ask scene LevelEditorScene
    wait 1
    until scene LevelEditorScene within 10
    until shutter open within 10
    ask edit 18-in-or-out
    until editing TileMode within 10
    fumble 35 $SEED
    ask scene MapEditorScene
    wait 1
    until window MapEditorWindow Opened within 10
    wait 1
    fumble 35 $SEED
end
state
