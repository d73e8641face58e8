# Arrow keys move the selection from button to button. The quit button is far from all others, but a single
# press of Right leads there from the play button.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 10
wait 1
# The first key press only shows the selection.
for KEY in Down Down Right Right Right
    key $KEY
    wait 0.1
end
expect focus Catalog
for KEY in Up Up Right
    key $KEY
    wait 0.1
end
expect focus Quit
key Left
key Down
expect focus Boosts
