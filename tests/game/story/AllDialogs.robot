# Every text in the dialogs must be readable. The dialogs are grouped by their number of lines. tools/texts replaces
# "German" with each language.
ask returning
until map stage1 ready within 10
wait 1
for language in German
    ask language $language
    for dialog in BeforeArtifactInstallation11 AfterArtifactInstallation11 BeforeArtifactInstallation12 AfterArtifactInstallation12 BeforeArtifactInstallation14 AfterArtifactInstallation14 BeforeArtifactInstallation15 AfterArtifactInstallation15 AfterArtifactInstallation16 BeforeArtifactInstallation17 AfterArtifactInstallation17 AfterArtifactInstallation18 BeforeArtifactInstallation21 AfterArtifactInstallation21 BeforeArtifactInstallation22 BeforeArtifactInstallation24 AfterArtifactInstallation24 AfterArtifactInstallation25 BeforeArtifactInstallation26 AfterArtifactInstallation26 AfterArtifactInstallation27 BeforeArtifactInstallation28 AfterArtifactInstallation28
        ask dialog $dialog
        until window DialogsWindow Opened within 2
        wait 0.4
        texts
        for line in 2
            wait 0.85
            key Enter
            expect speech $dialog_$line
            wait 0.4
            texts
        end
    end
    for dialog in PortalRevealed1 BeforeArtifactInstallation13 BeforeArtifactInstallation16 BeforeArtifactInstallation18 MapIntro2 AfterArtifactInstallation22 BeforeArtifactInstallation23 AfterArtifactInstallation23
        ask dialog $dialog
        until window DialogsWindow Opened within 2
        wait 0.4
        texts
        for line in 2 3
            wait 0.85
            key Enter
            expect speech $dialog_$line
            wait 0.4
            texts
        end
    end
    for dialog in MapIntro1 AfterArtifactInstallation13 PortalRevealed2 BeforeArtifactInstallation25 BeforeArtifactInstallation27 MapFound PortalNotes BrinnaMissing
        ask dialog $dialog
        until window DialogsWindow Opened within 2
        wait 0.4
        texts
        for line in 2 3 4
            wait 0.85
            key Enter
            expect speech $dialog_$line
            wait 0.4
            texts
        end
    end
    for dialog in PortalComplete1 Home WennaMissing MeetBrinna BrinnaLies
        ask dialog $dialog
        until window DialogsWindow Opened within 2
        wait 0.4
        texts
        for line in 2 3 4 5
            wait 0.85
            key Enter
            expect speech $dialog_$line
            wait 0.4
            texts
        end
    end
end
state
