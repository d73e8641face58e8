# A level is won once Pelko is on the rope. Any gold that he passes on the way up counts, too, even if the player then
# leaves or restarts the level before Pelko is at the top. Nothing is paid twice.
ask returning told
until map stage1 ready within 20
ask level well
until entering LevelScene within 3
key Right until PulledUp within 20
until gold 4 of 10
key Escape
until window PauseWindow Opened within 1
tap Exit
until map stage1 ready within 20
expect purse Gold 4
ask level well
until entering LevelScene within 3
key Right until PulledUp within 20
until gold 8 of 10
key Escape
until window PauseWindow Opened within 1
tap Restart
until PulledDown within 1
until hero 2 1 Idle within 9
expect gold 8 of 10
key Right until outcome Success within 20
expect gold 10 of 10
until window LevelResultWindow Opened within 5
wait 4
key Escape
until map stage1 ready within 20
expect purse Gold 10

# Pelko doesn't get gold above the ceiling, where he is out of sight. On the way to the exit, he takes the piece of the
# ring as soon as his nose touches it.
ask level hall
until entering LevelScene within 3
press key Right
until hero 5 1 within 9
wait 0.2
expect hero 5 1 None
release key Right
until Idle within 5
key Right until PulledUp within 20
# Pausing also stops him on the rope.
key Escape
until window PauseWindow Opened within 1
wait 1
expect hero 10 1 PulledUp
key Escape
until hero 10 4 within 3
# Restarting just before he gets the gold below the ceiling lets Pelko down at the start as usual, without that gold.
key Escape
until window PauseWindow Opened within 1
tap Restart
until PulledDown within 1
until hero 2 1 Idle within 5
expect gold 0 of 10
key Right until outcome Success within 20
expect gold 2 of 10
