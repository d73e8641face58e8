until progress within 5
ask level 11-down-the-shaft
until hero 4 5 Idle within 12
# Below the dynamite, and down the shaft before it.
press key Right
until hero 13 1 within 20
until outcome Success within 20
expect stars 1
