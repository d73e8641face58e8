# A walker (a beet) turns at a hole and at a wall. Pelko lands on its head, which kills it, and then walks where it
# walked.
ask returning
until map stage1 ready within 20
ask level walker
until hero 1 5 Idle within 15
until Walker 9 3 within 10
until Walker 2 3 within 10
until Walker 9 3 within 10
until Walker 7 3 within 10
press key Right
wait 0.14
key Up 0.2
until hero 5 5 within 3
release key Right
until hero 5 3 Idle within 5
key Left until hero 2 3 within 3
key Right until hero 9 3 within 5
expect restarts 0
