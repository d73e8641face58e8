# Loads the map, then starts again from the loading screen ten times: the last time must be as quick as the first.
ask returning
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1
state

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1

ask scene LoadingScene
until scene LoadingScene within 1
until scene MapScene within 3
until shutter open within 1
state
