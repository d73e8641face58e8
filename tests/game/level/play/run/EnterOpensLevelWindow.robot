# On the map, the Enter key opens the window of the selected level.
ask returning
until map stage1 ready within 10
key Enter
until window SimpleLevelInfoWindow Opened within 3
