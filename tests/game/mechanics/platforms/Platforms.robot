# The lift takes Pelko up to the ledge with the exit.
ask returning
until map stage1 ready within 20
ask level platform
until hero 1 3 Idle within 15
until Platform 6 4 within 5
press key Right
until hero 3
key Up 0.2
until hero 6
release key Right
until hero 6 5 within 5
press key Right
key Up 0.3
until outcome Success within 12
