# Pauses a level, goes on, begins anew and leaves, by keys and by finger.
until scene MapScene
ask level 01-good-morning
until scene LevelScene
until shutter open
until Idle
key Escape
until window PauseWindow Opened
state
key Escape
until hero 1 3 Idle
wait 1
state
tap 1226 54
until window PauseWindow Opened
key Left
key Enter
until restarts 1 within 10
until shutter open
until Idle
state
wait 0.8
tap 1226 54
until window PauseWindow Opened
tap 879 412
until scene MapScene
until shutter open
state
