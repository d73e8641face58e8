# The gear opens the settings at once.
ask returning told
until map stage1 ready within 20
ask scene ShowRoomScene
until window MainMenuWindow Opened within 10
wait 1
tap Settings
wait 0.05
expect window SettingsWindow Opened
