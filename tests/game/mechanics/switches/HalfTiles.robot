# Pelko hops over a half stone onto the button on the next one. Its door closes again behind him.
ask returning
until map stage1 ready within 20
ask level halves
until hero 1 2 Idle within 15
press key Right
until hero 4 2 within 5
key Up 0.15
release key Right
until Door 12 3 within 4
press key Right
until Door 12 2 within 4
until outcome Success within 12
