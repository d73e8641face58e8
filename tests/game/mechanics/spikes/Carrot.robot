# Pelko hops onto the dynamite below a `DropSpike` (a carrot), and runs back. The carrot falls on the dynamite, which
# blows a hole in the wall to the exit.
ask returning
until map stage1 ready within 20
ask level carrot
until hero 1 1 Idle within 15
press key Right
until hero 5
key Up 0.35
until hero 7 2
release key Right
wait 0.2
press key Left
until hero 5
release key Left
wait 0.3
wait 1
press key Right
until outcome Success within 12
expect restarts 0
# Leaving the level afterwards causes no errors.
ask scene MapScene
until scene MapScene within 5
