# The home screen leads to the old toys. Their pieces are uncovered one by one; the last one completes the
# toy.
ask returning told
until map stage1 ready within 20
ask find snail-shell
ask find snail-foot
ask find snail-horns
ask find snail-flag
tap Home
until window MainMenuWindow Opened within 8
tap Toys
until window CollectionsUiWindow Opened within 8
wait 0.5
key Enter
wait 0.6
pad A
wait 0.6
tap Horns
wait 0.6
texts
key Enter
wait 0.6
key Enter
wait 1.2
wait 3
texts
pad B
until window MainMenuWindow Opened within 8

# The quit button asks for confirmation, and the player decides to stay.
tap Quit
until window ConfirmationPopup Opened within 2
key Escape
wait 0.5

# The second stage is still locked, so selecting it does nothing. Selecting the first one leads back to its
# map.
tap Worlds
until window StagesUiWindow Opened within 3
wait 1
pad DPadRight
wait 1
texts
key Enter
wait 0.5
expect window StagesUiWindow Opened
key Left
wait 1
texts
pad A
until map stage1 ready within 10
state
