# Every text in the letters must be readable. tools/texts replaces "German" with each language.
ask returning
until progress within 5
ask level 01-good-morning
until hero 1 3 Idle within 12
wait 1
for language in German
    ask language $language
    for letter in TutorComplete GoldIntro CollectionIntro ArtifactMessage1 ArtifactMessage2 FirstArtifact1 FirstArtifact2 SpikesMechanics BallMechanics HiddenSpaceMechanics GreenFlyMechanics RedFlyMechanics GreenTurretMechanics
        ask letter $letter
        until window MessengerWindow Opened within 2
        for line in 1 2 3 4 5
            key Enter
            wait 0.3
            texts
        end
    end
    for letter in RedTurretMechanics ExplosiveMechanics ExplodeByTurretMechanics DoorSwitchMechanics DoorButtonMechanics DoorTimerMechanics Chat11 Chat12 Chat13 Chat14 Chat15 Chat16 Chat17
        ask letter $letter
        until window MessengerWindow Opened within 2
        for line in 1 2 3 4 5
            key Enter
            wait 0.3
            texts
        end
    end
    for letter in Chat18 Chat19 Chat21 Chat22 Chat23 Chat24 Chat25 Chat26 Chat27 Chat28 Chat29
        ask letter $letter
        until window MessengerWindow Opened within 2
        for line in 1 2 3 4 5
            key Enter
            wait 0.3
            texts
        end
    end
end
expect unread 0
