# Under a low roof, Pelko can hop, but not high enough to land on the head of a walker (a beet): it bites him.
ask returning told
until map stage1 ready within 20
ask level 08-dig-in
until hero 15 6 Idle within 12
press key Left
key Up 0.3
until hero 10 5 within 5
release key Left
until Idle
until Walker 9 6 within 12
until Walker 6 6
press key Left
key Up 0.3
until hero 8 6 within 3
release key Left
until Idle
until Walker 3 6 within 5
until Walker 6 6 within 5
wait 0.4
press key Left
wait 0.1
key Up 0.1
until restarts 1 within 3
