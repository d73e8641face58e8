# From the start to the map, and ten times back: the tenth time is like the first.
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1
state

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1

ask scene LoadingScene
until scene LoadingScene 1
until scene MapScene 3
until shutter open 1
state
