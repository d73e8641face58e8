# The seeds burst on the earth. From there, Pelko jumps onto the pomegranate's head, and the way home is clear.
ask returning
until map stage1 ready within 20
ask level turret
until hero 1 1 Idle within 15
wait 3
press key Right
until hero 3
key Up 0.3
until hero 5 2
release key Right
until hero 5 2 Idle within 3
press key Right
key Up 0.3
until outcome Success within 12
expect restarts 0
