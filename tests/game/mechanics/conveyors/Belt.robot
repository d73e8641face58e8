# Pelko pushes a cart a little way, and the belt carries it on until it falls into the hole at the end. Then he rides
# the belt himself.
ask returning
until map stage1 ready within 20
ask level belt
until hero 1 2 Idle within 15
key Right until Cart 6 2 within 5
until Cart 10 1 within 5
until hero 9 2 within 5
