# Going home just as a feat is announced causes no errors.
ask returning told
until map stage1 ready within 20
wait 2
ask count {"jump": 100}
wait 0.92
tap MapUi/Home
until window MainMenuWindow Opened within 8
# It is announced here.
until window AchievementPopup Opened within 5
