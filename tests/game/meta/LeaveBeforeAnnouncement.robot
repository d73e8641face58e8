# Going to the home screen just before an achievement is announced causes no errors.
ask returning told
until map stage1 ready within 20
wait 2
ask count {"jump": 100}
# Announcements wait for a quiet second. This tap comes just before its end.
wait 0.92
tap MapUi/Home
until window MainMenuWindow Opened within 8
# The achievement is announced on the home screen instead.
until window AchievementPopup Opened within 5
