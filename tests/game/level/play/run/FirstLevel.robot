# Plays the first level from its start to the result: Pelko runs, jumps along the gold, and falls into the well.
ask returning
until scene MapScene within 5
until shutter open within 2
ask level 01-good-morning
until scene LevelScene within 3
until hero 1 3 Idle within 8
press key Right
until hero 5 3 Running within 3
key Up
until hero 7 4 Running within 3
key Up
until hero 10 5 Running within 3
key Up
until hero 15 5 Running within 3
until hero 17 1 within 3
release key Right
until outcome Success within 12
until window LevelResultWindow Opened within 5
wait 5
# Checks that the result's texts can be read. tools/texts replaces "German" with each language.
for language in German
    ask language $language
    wait 0.1
    texts
end
state
