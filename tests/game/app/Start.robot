# Loads the map as a returning player, then restarts from the loading screen ten times.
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
