# Achievements, which scripts call "feats", are announced on the map. The player collects their rewards in a
# window that he opens from the home screen. After that, those achievements aren't announced any more.
ask returning told
until map stage1 ready within 20
ask count {"jump": 1000}
until feats ready 2 within 2
until window AchievementPopup Opened within 2
wait 3.5
tap MapUi/Home
until window MainMenuWindow Opened within 8
wait 0.5
key Down
key Down
key Down
key Left
key Enter
until window AchievementsUiWindow Opened within 2
expect focus View
key Down
key Enter
until purse Gold 20 within 2
wait 1
# The next achievement has taken the place of the first.
key Enter
until purse Gold 80 within 2
wait 1
key Escape
wait 2.5
expect not window AchievementPopup Opened
state
