# Pelko jumps onto a log and runs left, which makes it roll right with him on top. When he stops, so does the log. Then
# he runs right, and it rolls left.
ask returning
until map stage1 ready within 20
ask level log
until hero 1 1 Idle within 15
press key Right
wait 0.35
key Up 0.3
until hero 4 2 within 3
release key Right
wait 0.5
key Left until hero 12 2 within 5
until hero 12 2 Idle within 2
wait 1
expect hero 12 2 Idle
expect Log 12 1
key Right until hero 8 2 within 3
