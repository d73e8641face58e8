# Opens, uses and closes the windows on the three kinds of screen in all languages. Nobody may find a text that is cut,
# or one over another. What a level's result says is read where one is won: FirstLevel.robot.
ask returning unasked
until map stage1 ready within 10
until window PolicyPopup Opened within 2
for size in "1280 720" "2340 1080" "1024 768"
    size $size
    for language in English French Spanish German Italian Portuguese Russian Hindi Indonesian Chinese Japanese Korean
        ask language $language
        wait 0.4
        texts
    end
end
tap Policy/Accept/Button
wait 0.5

for size in "1280 720" "2340 1080" "1024 768"
    size $size
    for language in English French Spanish German Italian Portuguese Russian Hindi Indonesian Chinese Japanese Korean
        ask language $language
        wait 0.1
        texts
        ask window SettingsWindow
        until window SettingsWindow Opened within 2
        key Down
        key Enter
        texts
        tap Settings/Close
        wait 0.3
        tap MapUi/Boosts
        until window BoostShopWindow Opened within 2
        texts
        tap BoostShop/Close
        wait 0.3
        ask window ShopWindow
        wait 0.4
        texts
        tap Shop/Close
        wait 0.3
        tap MapUi/Worlds
        until window StagesUiWindow Opened within 2
        wait 1
        texts
        tap Stages/Close
        wait 0.3
        key Escape
        until window ConfirmationPopup Opened within 2
        texts
        key Right
        key Enter
        wait 0.3
        key Enter
        until window SimpleLevelInfoWindow Opened within 3
        wait 0.3
        texts
        key Escape
        wait 0.3
    end
end

ask level 01-good-morning
until scene LevelScene within 3
until hero 1 3 Idle within 8
for size in "1280 720" "2340 1080" "1024 768"
    size $size
    for language in English French Spanish German Italian Portuguese Russian Hindi Indonesian Chinese Japanese Korean
        ask language $language
        wait 0.1
        texts
        key Escape
        until window PauseWindow Opened within 2
        texts
        tap Pause/Close
        wait 0.5
    end
end
state
