# Pelko can jump over the exit without using it. If he comes straight back, the level goes on. If he stays on the far
# side, behind the exit's sign, the rope pulls him up and he wins, even while he runs against the wall there.
ask returning
until scene MapScene within 10
until shutter open within 3
ask level yard
until entering LevelScene within 3
until hero 4 2 Idle within 9
press key Right
until hero 10 2 within 5
key Up 0.4
until hero 12 2 within 3
release key Right
until hero 12 2 Idle within 3
wait 0.5
expect hero 12 2
press key Left
key Up 0.4
until hero 9 2 within 3
release key Left
wait 1.5
expect outcome None
press key Right
until hero 10 2 within 3
key Up 0.4
until hero 12 2 within 3
release key Right
until PulledUp within 5
until outcome Success within 5

ask level yard
until entering LevelScene within 3
until hero 4 2 Idle within 9
press key Right
until hero 10 2 within 5
key Up 0.4
until hero 12 2 Running within 3
wait 0.7
expect hero 12 2 Running
until PulledUp within 3
release key Right
until outcome Success within 5
