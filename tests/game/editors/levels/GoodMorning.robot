# Rebuilds the game's first level from scratch, using only taps and drags. The result must match the original,
# except for decoration.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Edit
until window EditorCatalogSelectorWindow Opened within 5
tap Local
until window EditorActionSelectorWindow Opened within 5
tap Levels
until window LevelCatalogWindow Opened within 20
wait 0.5
tap Create
until window LevelCreationWindow Opened within 5
for STEP in 1 2 3 4 5 6 7 8 9 10
    tap IncWidth
end
tap DecHeight
tap DecHeight
tap Create/Button
until editing TileMode 20x8 within 20
wait 0.5
# On the screen, the centre of cell x,y is at 190 + 50x, 510 - 50y.
tap Brushes/Earth
for X in 590 640 840 890 940
    tap $X 360
end
for X in 190 240 290 340 390 490 540 590 640 690 790 840 890 940
    tap $X 410
end
for X in 440 490 540 590 640 690 740 790 840 890 940
    tap $X 460
end
tap Brushes/Rock
for X in 590 640 690 840 890 940 1090 1140
    tap $X 310
end
for X in 490 540 690 790 990 1090 1140
    tap $X 360
end
for X in 440 740 990 1090 1140
    tap $X 410
end
for X in 190 240 290 340 390 990 1090 1140
    tap $X 460
end
for X in 190 240 290 340 390 440 490 540 590 640 690 740 790 840 890 940 990 1040 1090 1140
    tap $X 510
end

# New objects appear at 640 360, in the middle.
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 388 250
until in hand start within 5
wait 0.4
drag 640 360 240 360 0.3
tap Accept
until placed 1 within 2
wait 0.3
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 228 250
until in hand exit within 5
wait 0.4
drag 640 360 1040 460 0.3
tap Accept
until placed 2 within 2
wait 0.3
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 862 100
wait 0.3
texts
tap 228 250
until in hand gold within 5
wait 0.4
drag 640 360 740 210 0.3
tap Accept
until placed 3 within 2
# The objects added last are offered again at the lower right, the latest at 916 662.
for PLACE in "790 210" "640 260" "890 260" "440 310" "340 360" "740 360" "1040 360" "1040 410"
    wait 0.3
    tap 916 662
    until in hand gold within 5
    wait 0.4
    drag 640 360 $PLACE 0.3
    tap Accept
end
wait 0.5
expect placed 11

# The hint on how to hold the device, at the start. Its area is two cells wide. It has priority over others.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 874 185
wait 0.3
texts
tap 388 488
until in hand hint-hold within 5
wait 0.4
drag 640 360 240 360 0.3
tap Modes/Points
wait 0.3
drag 324 360 374 360 0.3
tap Parameters
wait 0.3
tap 1012 144
wait 0.3
tap 1012 538
wait 0.3
tap Accept
wait 0.5

# The hint to run, which ends once Pelko is two cells further on.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 874 185
wait 0.3
tap 868 330
until in hand hint-target within 5
wait 0.4
drag 640 360 240 360 0.3
tap Modes/Points
wait 0.3
drag 290 360 390 360 0.3
drag 474 360 524 360 0.3
tap 240 360
drag 324 360 374 360 0.3
tap Accept
wait 0.5

# The hint to jump, which ends once Pelko is a step higher.
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 652 100
wait 0.3
tap 874 185
wait 0.3
tap 868 330
until in hand hint-target within 5
wait 0.4
drag 640 360 440 360 0.3
tap Modes/Points
wait 0.3
drag 490 360 490 310 0.3
drag 574 310 624 310 0.3
tap Parameters
wait 0.3
tap 1012 390
wait 0.3
tap 1012 170
wait 0.3
tap Accept
wait 0.5

ask remember
ask edit 01-good-morning
until editing TileMode 20x8 within 3
wait 0.5
ask same
