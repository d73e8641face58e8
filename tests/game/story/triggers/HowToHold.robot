# New players who steer by swiping are shown where to put their thumbs. Pelko can't move until both thumbs are
# there. tools/texts replaces "German" with each language.
ask greeted
until window PolicyPopup Opened within 6
wait 1
key Enter
for language in German
    ask language $language
end
wait 0.3
tap 640 300
until scene TutorialLevelScene within 6
until hero 1 3 within 12
wait 3
texts
expect hero 1 3 None
finger 1 300 500
wait 1
expect hero 1 3 None
finger 2 1000 500
until hero 1 3 Idle within 2
lift 1
lift 2
wait 0.5
finger 1 250 500
finger 1 380 500 0.2
until hero 5 within 5
finger 2 1000 500
finger 2 1000 400 0.1
until hero 5 4 within 1
lift 2
lift 1
state
