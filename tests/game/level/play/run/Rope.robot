# A level is won once he is on the rope. Anything he passes on it is his too, even if the level is left or restarted
# from there. Nothing is paid twice.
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

# But not things above the ceiling, where nobody sees him. The gear on his way is his when his nose touches it.
ask level hall
until entering LevelScene within 3
press key Right
until hero 5 1 within 9
wait 0.2
expect hero 5 1 None
release key Right
until Idle within 5
key Right until PulledUp within 20
# Pausing holds him on the rope, too.
key Escape
until window PauseWindow Opened within 1
wait 1
expect hero 10 1 PulledUp
key Escape
until hero 10 4 within 3
# Restarting from there lets him down as usual, without anything that hung beside him.
key Escape
until window PauseWindow Opened within 1
tap Restart
until PulledDown within 1
until hero 2 1 Idle within 5
expect gold 0 of 10
key Right until outcome Success within 20
expect gold 2 of 10
