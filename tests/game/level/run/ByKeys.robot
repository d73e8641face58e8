# From the map into a level and out again without a touch.
until scene MapScene within 5
until shutter open within 2
wait 1.2
key Enter
wait 0.2
key Enter
until level "Good Morning" within 5
until hero 1 3 Idle within 8
