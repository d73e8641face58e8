# When Pelko drops into a secret room, the room opens before he gets excited about what he has found there.
ask returning
until map stage1 ready within 20
ask level cellar
until hero 2 3 Idle within 15
key Right until hero 5 3 within 3
until Idle
key Down until hero 5 1 within 3
until room 4 1 open within 2
expect hero 5 1 None
until Idle within 6
