# If the player leaves a level without seeing its cutscene, it plays when he comes to the map. Once he has
# seen it to the end, it doesn't play again. `listening` makes its lines advance by themselves.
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
