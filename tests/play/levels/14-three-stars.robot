until progress within 5
ask level 14-eat-your-cover-last
until hero 7 3 Idle within 12
# The gold on the right. Its second half keeps the seeds out: back onto the step at once.
press key Right
until hero 9 2 within 6
release key Right
until Idle
wait 0.4
key Right until hero 10 2
press key Left
until hero 9 2 within 3
wait 0.1
key Up 0.1
until hero 7 3 within 2
release key Left
until Idle within 3
# The same on the left.
press key Left
until hero 5 2 within 6
release key Left
until Idle
wait 0.2
key Left until hero 4 2
press key Right
until hero 5 2 within 3
wait 0.1
key Up 0.1
until hero 7 3 within 2
release key Right
until Idle within 3
# The step itself, and down below their seeds.
key Down until hero 7 1 within 4
wait 4
# Nobody is left in the way.
press key Right
key Up 0.2
until hero 13 2 within 5
release key Right
until Idle
press key Right
key Up 0.3
until outcome Success within 9
expect stars 3
