# Pelko hops over a half-height stone onto the button on the next one. The button's door opens, and closes
# again when he walks on.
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
