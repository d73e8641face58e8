# Pauses, resumes, restarts, leaves or reopens the level at any moment: while Pelko is on the rope, digs, dies, is dead
# or is pulled up, while the shutter closes, and while his loot is shown. The next attempt always starts as usual, never
# behind a closed shutter.
ask returning
until scene MapScene within 10
until shutter open within 3
for moment in "wait 0.5" "until Idle" "key Left until Dead" "key Left until outcome Fail" "key Right until PulledUp" "key Right until outcome Success"
    for action in "key Enter" "key Left" "key Right" "ask level yard" "ask scene MapScene"
        ask level yard
        until entering LevelScene within 3
        until shutter open within 3
        $moment
        wait 0.3
        key Escape
        wait 0.4
        $action
        key Enter
        wait 0.5
        until shutter open within 5
    end
end
for action in "key Enter" "key Left" "key Right" "ask level yard" "ask scene MapScene"
    ask level yard
    until entering LevelScene within 3
    until shutter open within 3
    until Idle within 9
    press key Down
    until Dig within 1
    wait 0.7
    key Escape
    wait 0.4
    release key Down
    $action
    key Enter
    wait 0.5
    until shutter open within 5
end
ask level yard
until entering LevelScene within 3
until shutter open within 3
until Idle within 9
key Right until outcome Success within 20
until window LevelResultWindow Opened within 3
key Enter until scene MapScene within 5
until shutter open within 3
