# The first level is built from nothing, by taps and drags alone. Decoration aside, it is the drawn one.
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
# The cell x,y lies at 165 + 50x, 535 - 50y.
tap Brushes/Earth
for X in 565 615 815 865 915
    tap $X 385
end
for X in 165 215 265 315 365 465 515 565 615 665 765 815 865 915
    tap $X 435
end
for X in 415 465 515 565 615 665 715 765 815 865 915
    tap $X 485
end
tap Brushes/Rock
for X in 565 615 665 815 865 915 1065 1115
    tap $X 335
end
for X in 465 515 665 765 965 1065 1115
    tap $X 385
end
for X in 415 715 965 1065 1115
    tap $X 435
end
for X in 165 215 265 315 365 965 1065 1115
    tap $X 485
end
for X in 165 215 265 315 365 415 465 515 565 615 665 715 765 815 865 915 965 1015 1065 1115
    tap $X 535
end

# New things come to 615 335, in the middle.
tap Modes/Objects
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 388 250
until in hand start within 5
wait 0.4
drag 615 335 215 385 0.3
tap Accept
until placed 1 within 2
wait 0.3
tap Hud/Objects/Add
until window PlaceableSelectorWindow Opened within 5
wait 0.3
tap 228 250
until in hand exit within 5
wait 0.4
drag 615 335 1015 485 0.3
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
drag 615 335 715 235 0.3
tap Accept
until placed 3 within 2
for PLACE in "765 235" "615 285" "865 285" "415 335" "315 385" "715 385" "1015 385" "1015 435"
    wait 0.3
    tap 916 662
    until in hand gold within 5
    wait 0.4
    drag 615 335 $PLACE 0.3
    tap Accept
end
wait 0.5
expect placed 11

# Hold for help, at the start: two cells wide, and before others.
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
drag 615 335 215 385 0.3
tap Modes/Points
wait 0.3
drag 299 385 349 385 0.3
tap Parameters
wait 0.3
tap 1012 144
wait 0.3
tap 1012 538
wait 0.3
tap Accept
wait 0.5

# Run: until he has come to two cells further on.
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
drag 615 335 215 385 0.3
tap Modes/Points
wait 0.3
drag 265 385 365 385 0.3
drag 449 385 499 385 0.3
tap 215 385
drag 299 385 349 385 0.3
tap Accept
wait 0.5

# Jump: until he is a step higher.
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
drag 615 335 415 385 0.3
tap Modes/Points
wait 0.3
drag 465 385 465 335 0.3
drag 549 335 599 335 0.3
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
