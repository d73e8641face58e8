# The trampoline throws Pelko onto a ledge three rows up.
ask returning
until map stage1 ready within 20
ask level trampoline
until hero 1 2 Idle within 15
press key Right
until hero 4 2 within 3
key Up 0.4
until hero 10 5 within 4
until outcome Success within 10
