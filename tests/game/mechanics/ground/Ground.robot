# Pelko runs over brittle stones, which break behind him, slides over ice, and jumps up through a ledge to the exit.
ask returning
until map stage1 ready within 20
ask level ground
until hero 1 4 Idle within 15
press key Right
until hero 9 4 within 5
release key Right
until hero 11 4 within 5
key Up 0.5
until hero 11 5 Idle within 5
press key Right
key Up 0.3
until outcome Success within 12
expect restarts 0
