# A new player first accepts the privacy policy, then plays four tutorial levels. If he leaves, he comes back
# to the same level. On the map, Aldwen explains what the game is about, but only the first time.
until window PolicyPopup Opened within 6
wait 1
key Enter
until scene VideoScene within 6
until shutter open within 2
wait 1
key Enter
wait 0.6
key Enter
until scene TutorialLevelScene within 6
until level Good Morning within 1
until hero 1 3 Idle within 12
press key Right
until hero 5
key Up
until hero 7
key Up 0.3
until hero 12 4
key Up 0.3
until hero 17 3
release key Right
# The level is won once the rope pulls him up, even if the game restarts before he is out. Going to the
# loading scene works like a restart.
until PulledUp within 8
ask scene LoadingScene
until scene LoadingScene within 5
until level Good Earth within 15

until hero 4 5 Idle within 12
expect gold 0 of 18
key Right until hero 6
wait 0.3
key Down until hero 6 3
# Leaving a tutorial level early leads to the map.
key Escape
until window PauseWindow Opened within 2
tap Buttons/Exit
until scene MapScene within 6
ask scene LoadingScene
until scene LoadingScene within 5
until level Good Earth within 10
until hero 4 5 Idle within 12
key Right until hero 6
wait 0.3
key Down until hero 6 3
key Right until hero 14
wait 0.3
key Down until hero 14 1
press key Right
until level The Same Sign within 20
release key Right

until hero 2 2 Idle within 12
press key Right
until hero 4 2
key Up 0.3
until hero 9 2
key Up 0.3
until hero 13 3 within 3
release key Right
until Idle
key E
press key Right
until level Sour Company within 20
release key Right

until hero 2 3 Idle within 12
key Right until hero 5
# Aldwen's letter opens by itself when Pelko stands still.
until window MessengerWindow Opened within 3
for line in 1 2 3 4
    wait 0.6
    key Enter
end
wait 0.5
until Walker 7 1 within 9
until Walker 6 1 within 9
key Down until hero 5 2 Falling within 3
until hero 5 3 within 2
press key Right
until hero 7 1 within 4
key Up 0.3
until hero 10 2 Running within 3
key Up 0.3
until scene CutscenePlayerScene within 20
release key Right
for line in 1 2 3 4 5
    until speech WennaMissing_$line within 8
    wait 0.9
    key Enter
end
until scene MapScene within 15
until speech MapIntro1_1 within 5
wait 1
key Enter
until speech MapIntro1_2 within 1
wait 0.4
key Enter
until speech MapIntro1_3 within 1
wait 0.4
key Enter
until speech MapIntro1_4 within 1
wait 0.4
key Enter
wait 2
ask scene LoadingScene
until scene LoadingScene within 5
until scene MapScene within 5
wait 2
state
