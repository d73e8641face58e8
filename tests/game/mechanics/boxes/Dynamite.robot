# Pelko pushes dynamite into a shaft four cells deep. It explodes and breaks the brittle stone in front of the exit.
ask returning
until map stage1 ready within 20
ask level dynamite
until hero 1 5 Idle within 15
key Right until hero 4 5 within 5
wait 2
key Right until outcome Success within 12
