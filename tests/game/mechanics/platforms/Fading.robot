# The platforms over a pit keep appearing and disappearing. Pelko waits until they are back, and gets across in time.
ask returning
until map stage1 ready within 20
ask level fading
until hero 1 4 Idle within 15
wait 3
press key Right
until outcome Success within 12
expect restarts 0
