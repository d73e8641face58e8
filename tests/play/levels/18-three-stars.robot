until progress within 5
ask level 18-in-or-out
until hero 3 4 Idle within 12
# Into the room, and a window into its floor: the trampoline below throws him up again.
key Right until hero 9 4 within 6
until Idle
key Down until hero 9 3 within 4
until hero 9 2 Idle within 3
press key Right
until hero 11 4 Running within 5
key Up 0.3
until hero 11 4 Running within 3
release key Right
until Idle
# Out by the door, and down to the lever.
press key Left
until hero 10 4
key Up 0.3
until hero 7 4 within 5
key Up 0.3
until hero 1 1 within 12
release key Left
key Right until hero 7 1 within 9
key Left until hero 5 1 within 3
until Idle
key E
until Door 6 4 within 3
# In by the window, and home.
press key Right
until hero 7 1 within 5
key Up 0.3
until outcome Success within 9
release key Right
expect stars 3
