# Opens a level's window from the map by keyboard.
ask returning
until map stage1 ready within 10
key Enter
until window SimpleLevelInfoWindow Opened within 3
