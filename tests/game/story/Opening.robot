# The first start: the question about the player's data, the film, the first tutorial level. Who is interrupted sees
# it from its beginning again; who has skipped it, never.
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
# The first press only shows the button.
key Enter
wait 0.6
expect scene VideoScene
key Enter
until level Good Morning within 4
ask scene LoadingScene
until scene LoadingScene within 3
until level Good Morning within 6

# To its end, and by a finger.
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

# There is none to be shown.
ask scene VideoScene
until scene VideoScene within 3
until level Good Morning within 5
