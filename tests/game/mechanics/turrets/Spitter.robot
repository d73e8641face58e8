# Pelko pulls a lever, and a `Spitter` (a stone dog) spits at dynamite until it explodes. Then he pulls the
# lever again to stop the dog, and goes to the exit through the hole in the wall.
ask returning
until map stage1 ready within 20
ask level spitter
until hero 1 1 Idle within 15
key Right until hero 3
wait 0.3
key E
wait 0.8
wait 1.5
key E
wait 2.5
press key Right
key Up 0.3
until outcome Success within 12
