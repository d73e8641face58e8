until progress within 5
ask level 20-three-ways-out
until hero 3 8 Idle within 12
# Down, and on through the wall.
press key Right
until hero 12 5 within 9
key Up 0.3
until hero 13 6 within 4
# The step on the far side has gold in it. Now nothing leads up any more.
until hero 14 6 within 4
release key Right
until Idle
wait 0.5
# But a trampoline stands in the first pit. Over it, and push it on.
press key Left
until hero 7 5 within 6
key Up 0.4
until hero 4 5 within 5
release key Left
until Idle
# The stone steps hold it, whoever pushes. Up there lies gold.
press key Left
key Up 0.2
until hero 3 6 within 3
release key Left
until Idle
key Right until Trampoline 12 5 within 8
until Idle
press key Up
key Right until hero 12 6 within 3
release key Up
wait 0.2
press key Right
# The last pit needs no way up.
until hero 19 5 within 6
release key Right
until Idle
key Left until hero 17 5 within 3
until Idle
key Down until hero 17 3 within 5
until Idle
key Left until hero 13 1 within 5
until Idle
# Home lies on the other side.
press key Right
until hero 15 1 within 3
key Up 0.3
until hero 16 2 within 3
key Up 0.3
until hero 20 1 within 5
release key Right
until outcome Success within 9
expect stars 3
