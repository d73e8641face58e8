# Each piece of the bridge to the shut door bears Pelko only once. If he turns back early enough, he can still get home.
ask returning
until map stage1 ready within 20
for seconds in 0.04 0.14 0.22
    ask level 12-once-only
    until hero 12 5 Idle within 12
    press key Right
    until hero 14 5 within 3
    wait $seconds
    release key Right
    key Left until hero 2 5 within 9
    until Idle
    wait 0.2
    key E
    until Door 18 6 within 3
    key Right until hero 11 2 within 12
    until Idle
    for row in 3 4 5
        key Up 0.3
        until hero 11 $row Idle within 3
    end
    expect restarts 0
    press key Right
    until hero 13 5 within 3
    wait 0.26
    key Up 0.3
    until hero 19 5 within 2
    release key Right
end
