# A turret (a pomegranate) spits seeds, which burst on a block of earth. From that block, Pelko jumps onto the
# turret's head. That kills it and clears the way to the exit.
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
