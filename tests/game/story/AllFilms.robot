# All texts on the loading screen, in the opening film's subtitles and in the last cutscene must be readable.
# tools/texts replaces "German" with each language.
ask returning told
until map stage1 ready within 20
for language in German
    ask language $language
    ask scene LoadingScene
    until scene LoadingScene within 3
    texts
    until map stage1 ready within 20
    ask video opening
    until video opening within 3
    wait 0.4
    texts
    for moment in 1 2 3 4 5 6 7 8 9 10 11 12
        wait 2
        texts
    end
    until map stage1 ready within 20
    ask video the-ring
    until cutscene home-at-last within 20
    until scene CutscenePlayerScene within 5
    until shutter open within 3
    for line in 1 2 3 4 5
        until speech Home_$line within 8
        wait 1
        texts
        key Enter
    end
    wait 12
    texts
    tap 640 300
    until map stage1 ready within 15
end
