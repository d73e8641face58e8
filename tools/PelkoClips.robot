# Takes a page of pictures for each of Pelko's movements in levels, ten pictures per second of movement:
# ./robot tools/PelkoClips.robot --pictures DIR
ask clip player/Pelko Bark
wait 0.05
shot Bark
ask clip player/Pelko Beaten
wait 0.05
shot Beaten
ask clip player/Pelko Cheer
wait 0.05
shot Cheer
ask clip player/Pelko DigDown
wait 0.05
shot DigDown
ask clip player/Pelko DigReady
wait 0.05
shot DigReady
ask clip player/Pelko DigSide
wait 0.05
shot DigSide
ask clip player/Pelko Fall
wait 0.05
shot Fall
ask clip player/Pelko FallFar
wait 0.05
shot FallFar
ask clip player/Pelko Fly
wait 0.05
shot Fly
ask clip player/Pelko Hurt
wait 0.05
shot Hurt
ask clip player/Pelko Jump
wait 0.05
shot Jump
ask clip player/Pelko Land
wait 0.05
shot Land
ask clip player/Pelko Launch
wait 0.05
shot Launch
ask clip player/Pelko LookAround
wait 0.05
shot LookAround
ask clip player/Pelko NoDown
wait 0.05
shot NoDown
ask clip player/Pelko NoSide
wait 0.05
shot NoSide
ask clip player/Pelko Pull
wait 0.05
shot Pull
ask clip player/Pelko Push
wait 0.05
shot Push
ask clip player/Pelko Puzzled
wait 0.05
shot Puzzled
ask clip player/Pelko Respawn
wait 0.05
shot Respawn
ask clip player/Pelko RopeDown
wait 0.05
shot RopeDown
ask clip player/Pelko RopeIn
wait 0.05
shot RopeIn
ask clip player/Pelko RopeOut
wait 0.05
shot RopeOut
ask clip player/Pelko RopeUp
wait 0.05
shot RopeUp
ask clip player/Pelko Run
wait 0.05
shot Run
ask clip player/Pelko Skid
wait 0.05
shot Skid
ask clip player/Pelko Sleep
wait 0.05
shot Sleep
ask clip player/Pelko Slip
wait 0.05
shot Slip
ask clip player/Pelko Sniff
wait 0.05
shot Sniff
ask clip player/Pelko Stand
wait 0.05
shot Stand
ask clip player/Pelko Trot
wait 0.05
shot Trot
ask clip player/Pelko Turn
wait 0.05
shot Turn
# Clips that follow each other, as in the game.
ask clip player/Pelko Stand Run Jump Fall Land Stand
wait 0.05
shot Leap
# Clips with the things he wears.
ask clip player/Pelko:Shield Turn DigSide DigDown
wait 0.05
shot Shield
ask clip player/Pelko:Jetpack Cheer
wait 0.05
shot Jetpack
ask clip player/Pelko:ShieldJetpack Fly Fall Land
wait 0.05
shot ShieldJetpack
