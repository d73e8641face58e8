# Once the player has all stars in all gardens, a window thanks him as soon as nobody is speaking. It opens on
# each visit to the map until he has closed it once.
ask returning told
until map stage1 ready within 20
for N in 1 2 3 4 5 6 7 8 9 10 11 12
    ask win $N
    wait 4
end
wait 10
expect not window ComingSoonWindow Opened
ask earn Stage1_Artifact 8
until window ArtifactWindow Opened within 10
key Enter
wait 1
key Enter
until map stage2 ready within 90
# The window waits while the map grows, and then while somebody speaks.
for N in 1 2 3 4 5 6 7 8 9 10 11 12
    ask win $N
end
wait 4
expect not window ComingSoonWindow
ask dialog MapIntro1
wait 6
expect not window ComingSoonWindow
ask listening
until window ComingSoonWindow Opened within 20
for language in German
    ask language $language
    wait 0.4
    texts
end
# If the player leaves without closing the window, it opens again.
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Play/Button
until window ComingSoonWindow Opened within 20
key Enter
until not window ComingSoonWindow Opened within 2
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
tap Play/Button
until map stage2 ready within 20
wait 5
expect not window ComingSoonWindow Opened
# Deleting all progress takes away the stars of all gardens, not only of the current one.
tap MapUi/Worlds
until window StagesUiWindow Opened within 3
wait 1.5
key Left
wait 1
key Enter
until map stage1 ready within 15
expect purse Stage2_Star 36
ask scene ShowRoomScene
until window MainMenuWindow Opened within 20
ask do Delete all progress data
until window ConfirmationPopup Opened within 5
key Enter
until scene LoadingScene within 5
until map stage1 ready within 20
expect not purse Stage2_Star
