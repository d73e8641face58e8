# Watching a video doubles the gold of a won level, even if the player leaves the level while the video plays.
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
# The button that leads to the map is selected first, and the one for the video is next to it. The first key press may
# only make the selection visible, so press twice.
key Right
wait 0.3
key Right
wait 0.3
key Enter
until scene MapScene within 5
# The level has 4 gold.
until purse Gold 8 within 15
until shutter open within 5
