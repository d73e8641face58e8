# The first level, from its rope to its stars: run, jump along the gold, and fall into the well.
until scene MapScene within 5
until shutter open within 2
ask level 01-good-morning
until scene LevelScene within 3
until hero 1 3 Idle within 8
press key Right
wait 1
press key Up
wait 0.35
release key Up
wait 0.45
press key Up
wait 0.35
release key Up
wait 0.45
press key Up
wait 0.35
release key Up
wait 0.45
press key Up
wait 0.35
release key Up
wait 0.45
press key Up
wait 0.35
release key Up
wait 0.45
release key Right
wait 1
press key Left
wait 0.6
release key Left
wait 0.5
key Right 0.12
wait 0.4
key Right 0.12
wait 0.4
key Right 0.12
wait 0.4
key Right 0.12
until outcome Success within 12
until window LevelResultWindow Opened within 5
state
for size in "1280 720" "2340 1080" "1024 768"
    size $size
    for language in English French Spanish German Italian Portuguese Russian Hindi Indonesian Chinese Japanese Korean
        ask language $language
        wait 0.1
        texts
    end
end
