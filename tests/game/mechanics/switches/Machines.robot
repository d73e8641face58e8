# A cart on a button holds the first door open. The second door closes again when its timed switch runs out.
# Behind it, Pelko runs over a closed hatch, and through a false wall into a secret room.
ask returning
until map stage1 ready within 20
ask level machines
until hero 2 2 Idle within 15
expect Door 6 3
key Right until hero 9 2 within 5
until Idle
key E
until Door 11 3 within 2
until Door 11 2 within 4
key E
until Door 11 3 within 2
press key Right
until room 16 2 open within 6
until outcome Success within 12
expect restarts 0
