# Pelko can pull a lever even after he has run past it, up to the wall behind it.
until progress within 5
ask level 12-once-only
until hero 12 5 Idle within 12
press key Left
until hero 1 5 within 9
wait 0.5
release key Left
until Idle
wait 0.5
key E
until Door 18 6 within 3
