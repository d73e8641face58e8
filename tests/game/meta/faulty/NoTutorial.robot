# Where no level of the tutorial can be loaded, nobody has to learn: the map opens.
until scene MapScene within 6
until window PolicyPopup Opened within 3
state
