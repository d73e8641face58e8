# Pause, resume, restart, leave or reopen the level at any moment: on the rope, while he digs, dies, is dead or pulled
# out, under the closing shutter, and while the loot flies. The next attempt always starts as usual: nobody is stuck
# behind a shutter.
ask returning
until scene MapScene within 10
until shutter open within 3
for moment in "wait 0.5" "until Idle" "key Left until Dead" "key Left until outcome Fail" "key Right until PulledUp" "key Right until outcome Success"
    for deed in "key Enter" "key Left" "key Right" "ask level yard" "ask scene MapScene"
        ask level yard
        until entering LevelScene within 3
        until shutter open within 3
        $moment
        wait 0.3
        key Escape
        wait 0.4
        $deed
        key Enter
        wait 0.5
        until shutter open within 5
    end
end
for deed in "key Enter" "key Left" "key Right" "ask level yard" "ask scene MapScene"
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
    $deed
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
