# A player who has won a few stars is asked whether he wants reminders, but not while anything else is going
# on. Once he has answered, he isn't asked again.
ask returning unasked
ask listening
until window PolicyPopup Opened within 30
wait 5
key Enter
until map stage1 ready within 10
ask win 1
until Level 2 open within 30
ask win 2
until Level 3 open within 30
# A player who leaves the map without answering is asked again on his next visit, after any dialog there.
# tools/texts replaces "German" with each language.
for language in German
    ask language $language
    ask scene MapScene
    until shutter closed within 5
    until speech confirmation within 50
    wait 1
    texts
end
# The first press of Enter only highlights the selected answer. The second one chooses it.
key Enter
wait 0.5
key Enter
wait 1
ask scene MapScene
until shutter closed within 5
until shutter open within 20
wait 6
# The question doesn't come again, so nothing covers the map's buttons.
tap 1225 145
until window BoostShopWindow Opened within 3
