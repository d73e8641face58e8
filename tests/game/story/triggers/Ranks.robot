# Two triggers at the same place make Pelko run. The one with the higher priority goes first and sends him
# back, then the other sends him forward.
ask returning
until map stage1 ready within 20
ask level ranks
until hero 1 1 Idle within 15
key Right until hero 4 1 None
until hero 3 1 within 5
until hero 10 1 Idle within 8
