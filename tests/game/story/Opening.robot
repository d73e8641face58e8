# On the first start, the player accepts the privacy policy, then sees the opening film and the first tutorial level. An
# interrupted film starts again from the beginning. A skipped film isn't shown again.
until window PolicyPopup Opened within 6
wait 1
key Enter
until scene VideoScene within 6
until video opening
until shutter open within 2
wait 1
ask scene LoadingScene
until scene LoadingScene within 3
until scene VideoScene within 6
until shutter open within 2
wait 1
# The first press only shows the skip button.
key Enter
wait 0.6
expect scene VideoScene
key Enter
until level Good Morning within 4
ask scene LoadingScene
until scene LoadingScene within 3
until level Good Morning within 6

# Play the film twice: once to its end, and once until it is skipped by touch.
ask video opening
until scene VideoScene within 3
until level Good Morning within 30
ask video opening
until scene VideoScene within 3
until shutter open within 2
tap 640 360
wait 0.6
tap Skip
until level Good Morning within 4

# If there is no film to show, the game goes straight on to the level.
ask scene VideoScene
until scene VideoScene within 3
until level Good Morning within 5
