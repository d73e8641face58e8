# The `assets` folder next to this script adds a second film for the first start. It plays after the opening film, even
# if the player skips the opening film. Neither film is shown again.
until window PolicyPopup Opened within 6
wait 1
key Enter
until scene VideoScene within 6
until video opening
wait 1.2
key Enter
wait 0.6
key Enter
until video second within 3
until level Good Morning within 20
ask scene LoadingScene
until scene LoadingScene within 3
until level Good Morning within 6
