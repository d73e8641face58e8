# A tap on "down" digs one tile, however short the tap is and wherever Pelko stands in his cell. He starts in
# row 4, and each tile takes him down a row. On the screen, the left arrow is at 100 532, the right one at
# 312 532, and the down arrow at 206 612.
ask returning
until map stage1 ready within 20
for walkSeconds in 0.04 0.12 0.2 0.28
    ask level earth
    until entering LevelScene within 3
    until hero 3 4 Idle within 12
    wait 1.5
    key Right $walkSeconds
    wait 0.4
    key Down 0.05
    wait 1.2
    expect 3 Idle
    pad DPadDown 0.05
    wait 1.2
    expect 2 Idle
    finger 1 206 612
    wait 0.05
    lift 1
    wait 1.2
    expect 1 Idle
end
# Touches elsewhere don't cancel a tap, not even in the middle of the pad, at 206 534. A tap on the very edge
# of the down arrow, at 206 592, also digs. So does a flick of the stick.
ask level earth
until entering LevelScene within 3
until hero 3 4 Idle within 12
wait 1.5
key Down 0.05
wait 0.03
finger 1 640 300
wait 0.05
lift 1
wait 1.2
expect 3 Idle
finger 1 206 592
wait 0.05
lift 1
wait 0.05
finger 1 206 534
wait 0.05
lift 1
wait 1.2
expect 2 Idle
stick left 0 -1
wait 0.1
stick left 0 0
wait 1.2
expect 1 Idle
# A thumb or stick that only passes over "down" on its way from one side to the other digs nothing. Nor does a
# thumb that comes down on the down arrow and slides straight on to another.
ask level earth
until entering LevelScene within 3
until hero 3 4 Idle within 12
wait 1.5
finger 1 312 532
wait 0.05
finger 1 206 612 0.03
wait 0.06
finger 1 100 532 0.03
until hero 2 4 within 1
lift 1
wait 0.5
finger 1 206 612
wait 0.05
finger 1 312 532 0.03
until hero 3 4 within 1
lift 1
wait 0.5
finger 1 100 532
until hero 2 4 within 1
lift 1
wait 0.5
stick left 1 0
wait 0.05
stick left 0 -1
wait 0.06
stick left -1 0
until hero 1 4 within 1
stick left 0 0
wait 0.5
expect 4 Idle
