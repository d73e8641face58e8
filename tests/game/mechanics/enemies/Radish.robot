# A `PathEnemy` (a radish) flies to and fro. Pelko lands on its head and bounces up to the ledge.
ask returning
until map stage1 ready within 20
ask level radish
until hero 1 1 Idle within 15
until PathEnemy 7 1 within 5
until PathEnemy 6 1 within 5
press key Right
until hero 4
key Up 0.4
until outcome Success within 12
expect restarts 0
