# From the map into a level and out again without a touch.
until map stage1 ready within 10
key Enter
until window SimpleLevelInfoWindow Opened within 2
key Enter
until level "Leave a Stair" within 5
