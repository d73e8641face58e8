# A level's cutscene plays on the way to the map if the player left the level without seeing it. Once he has
# seen the cutscene to the end, it doesn't play again. `listening` makes its lines advance by themselves.
ask returning
until map stage1 ready within 20
ask listening
ask win 2
wait 1
ask scene MapScene
until speech MapFound_1 within 8
# The cutscene was interrupted, so it starts again.
ask scene MapScene
until speech MapFound_1 within 15
until speech MapFound_4 within 15
until map stage1 ready within 30
ask scene MapScene
until entering MapScene
until shutter open within 9
expect scene MapScene
state
