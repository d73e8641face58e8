# Seeds keep flying past the exit. Once Pelko has reached it, they can't hurt him any more.
ask returning
until scene MapScene within 10
until shutter open within 3
ask level gauntlet
until entering LevelScene within 3
until hero 2 1 Idle within 9
key Right until PulledUp within 10
until outcome Success within 5
expect restarts 0
