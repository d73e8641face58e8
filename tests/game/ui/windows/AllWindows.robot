# Opens the windows of the map and of the home screen: every text must be readable. tools/texts replaces
# "German" with each language.
ask returning unasked
until window PolicyPopup Opened within 20
for language in German
    ask language $language
    wait 0.4
    texts
end
tap Policy/Accept/Button
ask returning told
until map stage1 ready within 20
for level in 1 2 3 4 5 6 7 8 9 10 11 12
    ask win $level
    wait 4
end
wait 8
# With too few stars, the gate stays shut, and a message says so.
ask earn Stage1_Star -30
for language in German
    ask language $language
    ask choose Gate
    wait 0.5
    texts
end
ask earn Stage1_Star 30
# After a key press, the map also shows its texts for players with a keyboard or gamepad.
key Up 0.1
wait 1
key Down 0.1
wait 1
for language in German
    ask language $language
    wait 0.2
    texts
end
ask choose Gate
until Ruin open within 10
ask earn Crystal 20
# Unlock all boosts, so that the shop offers them for crystals.
for boost in Dynamite Protection Jetpack HorRocket VertRocket
    ask earn $boost 0
end

for language in German
    ask language $language
    ask scene MapScene
    until shutter closed within 5
    until map stage1 ready within 20
    wait 1
    texts
    ask window SettingsWindow
    until window SettingsWindow Opened within 2
    texts
    tap Settings/Close
    wait 0.4
    tap MapUi/Boosts
    until window BoostShopWindow Opened within 2
    texts
    for step in Right Right Left Down Left
        key $step
        wait 0.1
        texts
        tap Buy/Button
        until window BoostPurchasePopup Opened within 2
        texts
        key Escape
        wait 0.4
    end
    tap BoostShop/Close
    wait 0.4
    ask window ShopWindow
    until window ShopWindow Opened within 2
    wait 0.5
    texts
    tap Shop/Close
    wait 0.4
    tap MapUi/Worlds
    until window StagesUiWindow Opened within 2
    for step in Right Right
        wait 1
        texts
        key $step
    end
    wait 1
    texts
    tap Stages/Close
    wait 0.4
    ask choose Ruin
    until window RuinInfoWindow Opened within 2
    texts
    tap Start/Button
    until window ConversionPopup Opened within 2
    texts
    key Escape
    wait 0.4
    ask choose Portal
    until window PortalInfoWindow Opened within 2
    texts
    key Escape
    wait 0.4
    for level in 1 2 3 4 5 6 7 8 9 10 11 12
        ask choose $level
        until window SimpleLevelInfoWindow Opened within 3
        wait 0.3
        texts
        key Escape
        wait 0.4
    end
    key Escape
    until window ConfirmationPopup Opened within 2
    texts
    key Escape
    wait 0.5
end

# The ruin's window while the ruin is being dug out, and the window for a piece of the portal's artifact.
ask earn Gold 300
ask choose Ruin
until window RuinInfoWindow Opened within 2
tap Start/Button
wait 1
for language in German
    ask language $language
    ask choose Ruin
    until window RuinInfoWindow Opened within 2
    texts
    key Escape
    wait 0.5
end
ask earn Stage1_Artifact 1
until window ArtifactWindow Opened within 5
for language in German
    ask language $language
    wait 0.1
    texts
end
tap Collect/Button
wait 5

# The home screen, with all pieces of four toys.
tap Home
until window MainMenuWindow Opened within 8
for piece in dog-back-wheel dog-body dog-ear dog-front-wheel dog-gear dog-head dog-key dog-tail musicbox-box musicbox-comb musicbox-crank musicbox-drum musicbox-lid puppy-boot puppy-ears puppy-lace puppy-puppy snail-flag snail-foot snail-horns snail-shell
    ask find $piece
end
wait 1
tap Toys
until window CollectionsUiWindow Opened within 8
wait 1
for toy in 1 2 3
    key Left
    wait 1
end
for toy in 1 2 3 4
    for piece in 1 2 3 4 5 6 7 8
        key Enter
        wait 0.8
    end
    wait 4
    key Right
    wait 2
end
key Escape
until window MainMenuWindow Opened within 8
for language in German
    ask language $language
    wait 1
    texts
    tap Toys
    until window CollectionsUiWindow Opened within 8
    wait 1
    for toy in 1 2 3
        key Left
        wait 0.5
    end
    for toy in 1 2 3 4
        wait 1
        texts
        key Right
    end
    wait 1
    key Escape
    until window MainMenuWindow Opened within 8
end
# Reach all 24 achievements, and wait while popups announce them, one every five seconds. Then take the
# rewards.
for feat in jump dig nodig enemy dyn ads
    ask count {"$feat": 100000}
end
ask earn Gold 100000
ask earn Gold -100000
wait 120
for reward in 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23 24
    for language in German
        ask language $language
        tap Medals
        until window AchievementsUiWindow Opened within 2
        texts
        key Escape
        wait 0.5
    end
    tap Medals
    until window AchievementsUiWindow Opened within 2
    tap Take
    wait 0.5
    key Escape
    wait 0.5
end
state
