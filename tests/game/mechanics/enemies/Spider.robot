# A spider (an onion) crawls round its island once. Pelko digs through the island, and from then on the spider stays on
# one half.
ask returning
until map stage1 ready within 20
ask level spider
until hero 1 8 Idle within 15
until Spider 12 5 within 20
press key Right
until hero 6
release key Right
until hero 6 6 Idle within 3
until Spider 6 5
key Down until hero 6 2 within 5
until Spider 5 6 within 5
until Spider 5 5 within 5
until Spider 5 6 within 5
until Spider 5 5 within 5
expect restarts 0
