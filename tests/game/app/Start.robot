# From the start to the map, then back ten times: the tenth time is like the first.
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
