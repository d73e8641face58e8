# Checks that the texts in levels can be read: the name of every level, and the first levels' hints for keyboard, touch
# and gamepad. tools/texts replaces "German" with each language.
ask returning told
until map stage1 ready within 20
for language in German
    ask language $language
    for level in 01-good-morning 02-good-earth 03-the-same-sign 04-sour-company 05-leave-a-stair 06-first-stone-last 07-the-soft-doorstep 08-dig-in 09-make-way-for-the-box 10-time-waits-for-no-dog 11-handle-with-paws 12-once-only 13-let-sleeping-peppers-lie 14-good-neighbours 15-stay 16-straight-down 17-a-step-with-wings 18-in-or-out 19-now-and-then 20-three-ways-out 21-a-floor-to-eat 22-one-of-them-is-yours 23-boxes-first 24-hole-in-one 25-after-you 26-hole-sweet-hole 27-out-of-the-way 28-the-long-way-home
        ask level $level
        until shutter closed within 3
        until shutter open within 5
        wait 2.5
        key Escape
        until window PauseWindow Opened within 3
        texts
    end
end
for language in German
    ask level 01-good-morning
    until shutter closed within 3
    until hero 1 3 Idle within 12
    wait 0.5
    texts
    key Right until hero 5
    wait 0.5
    texts
    finger 1 20 20
    wait 0.5
    texts
    lift 1
    ask level 02-good-earth
    until shutter closed within 3
    until hero 4 5 Idle within 12
    key Right until hero 6
    wait 0.5
    texts
    finger 1 20 20
    wait 0.5
    texts
    lift 1
    ask level 03-the-same-sign
    until shutter closed within 3
    until hero 2 2 Idle within 12
    press key Right
    until hero 4 2
    key Up 0.3
    until hero 9 2
    key Up 0.3
    until hero 13 3
    release key Right
    wait 0.5
    texts
    finger 1 20 20
    wait 0.5
    texts
    lift 1
    pad B 0.1
    wait 0.5
    texts
    ask level 01-good-morning
    until shutter closed within 3
    until hero 1 3 Idle within 12
    wait 0.5
    texts
    key Right until hero 5
    wait 0.5
    texts
end
