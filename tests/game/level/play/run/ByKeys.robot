# From the garden to a level's window without a touch.
ask returning
until map stage1 ready within 10
key Enter
until window SimpleLevelInfoWindow Opened within 3
