# Each of two levers opens only the door of its colour. A lever can't be pulled again within one second, so
# pressing the key twice doesn't close the door.
ask returning
until map stage1 ready within 20
ask level doors
until hero 1 2 Idle within 15
expect Door 8 2
key Right until hero 3
wait 0.3
key E
until Door 8 3 within 3
expect Door 10 2
key Right until hero 5
wait 0.3
key E
wait 0.3
key E
until Door 10 3 within 3
wait 0.8
expect Door 10 3
press key Right
until outcome Success within 12
