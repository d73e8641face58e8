# Pelko hops over the spikes that are always out, and runs over the others while they are in.
ask returning
until map stage1 ready within 20
ask level spikes
until hero 1 1 Idle within 15
press key Right
until hero 3
key Up 0.25
until hero 6 1
release key Right
wait 3.4
press key Right
until outcome Success within 12
expect restarts 0
