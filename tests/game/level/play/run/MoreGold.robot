# Doubles the gold of a won level for a video. The level is left while the video plays, but the reward still comes.
ask returning
until scene MapScene within 10
until shutter open within 3
ask level yard
until entering LevelScene within 3
until shutter open within 3
until hero 4 2 Idle within 9
key Right until outcome Success within 20
until window LevelResultWindow Opened within 3
wait 4
# Keys start at the button to the map; the video is one step further. The first press may still belong to his run.
key Right
wait 0.3
key Right
wait 0.3
key Enter
until scene MapScene within 5
until purse Gold 8 within 15
until shutter open within 5
