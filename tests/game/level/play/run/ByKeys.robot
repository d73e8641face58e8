# From the garden to a level's door without a touch. It ends there as long as the first levels hold things that can't
# be placed yet: the log tells of them.
ask returning
until map stage1 ready within 10
key Enter
until window SimpleLevelInfoWindow Opened within 3
