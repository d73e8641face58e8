until progress within 5
ask level 15-saw-off-the-branch
until hero 19 5 Idle within 12
# Into the gap and home.
key Left until hero 16
wait 1.5
key Right until outcome Success within 20
expect stars 0
