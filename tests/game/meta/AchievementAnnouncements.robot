# Two achievements that are completed at the end of a level are both announced on the map, each for its full
# time, and only after the dialog there.
ask returning
until map stage1 ready within 20
ask level 09-make-way-for-the-box
until hero 13 5 Idle within 12
key Left until hero 9 5
until Idle
key Down until hero 9 4 within 5
until Idle
press key Left
key Up 0.3
until hero 7 4
key Up 0.3
until hero 4 5 within 9
release key Left
until Box 5 5 within 5
wait 0.3
key Right until Door 15 6 within 20
press key Right
key Up 0.3
until outcome Success within 20
release key Right
until window LevelResultWindow Opened within 3
ask count {"jump": 100}
ask count {"dig": 100}
wait 1
key Enter
until speech within 15
for line in 1 2 3 4
    wait 0.8
    key Enter
end
for feat in 1 2
    until window AchievementPopup Opened within 10
    wait 2.5
    expect window AchievementPopup Opened
    until window AchievementPopup Closing within 1
    wait 0.5
end
wait 4
state
