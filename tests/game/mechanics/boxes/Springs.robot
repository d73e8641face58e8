# A cart bounces on the trampoline, lower each time, until it lies still on top.
ask returning
until map stage1 ready within 20
ask level springs
until Cart 5 2 within 10
until Cart 5 3 within 1
until hero 2 1 Idle within 15
wait 1
expect Cart 5 2
wait 0.5
expect Cart 5 2
state
