# The complete ring leads to the second garden. Its map grows with every level won, and has a ring with its own pieces
# and dialogs.
ask returning
until map stage1 ready within 20
ask win 1
for LINE in PortalRevealed1_1 PortalRevealed1_2 PortalRevealed1_3
until speech $LINE within 20
wait 1
key Enter
wait 0.1
key Enter
end
wait 5
ask earn Stage1_Artifact 8
until window ArtifactWindow Opened within 4
key Enter
key Enter
for LINE in BeforeArtifactInstallation11_1 BeforeArtifactInstallation11_2 AfterArtifactInstallation11_1 AfterArtifactInstallation11_2 PortalComplete1_1 PortalComplete1_2 PortalComplete1_3 PortalComplete1_4 PortalComplete1_5
until speech $LINE within 20
wait 1
key Enter
wait 0.1
key Enter
end
until map stage2 ready within 30
expect Level 1 open

# The window for choosing a garden takes keys as soon as it is open. Closing it while Pelko is still falling onto the
# other garden cancels the choice.
tap MapUi/Worlds
until window StagesUiWindow Opened within 3
key Left
wait 0.6
ask reads Sign/Label Wenna’s Garden
key Enter
wait 0.3
key Escape
wait 3
expect map stage2 ready

ask win 1
until Level 2 open within 20
# As the map grows, the ruin appears last. Even so, level 2 is selected.
until Ruin 2 open within 20
wait 3
expect points at Level 2

# Winning level 2 reveals the ring, which starts a dialog.
ask win 2
for LINE in PortalRevealed2_1 PortalRevealed2_2 PortalRevealed2_3 PortalRevealed2_4
until speech $LINE within 20
wait 1
key Enter
wait 0.1
key Enter
end
until Level 3 open within 20
wait 3
ask earn Stage2_Artifact 8
until window ArtifactWindow Opened within 4
texts
key Enter
key Enter
for LINE in BeforeArtifactInstallation21_1 BeforeArtifactInstallation21_2 AfterArtifactInstallation21_1 AfterArtifactInstallation21_2
until speech $LINE within 20
wait 1
key Enter
wait 0.1
key Enter
end
# The player leaves before the film at the stage's end. When he comes back, he sees it, and then the last
# cutscene.
ask scene LoadingScene
until video the-ring within 20
until cutscene home-at-last within 20
until shutter open within 5
for LINE in Home_1 Home_2 Home_3 Home_4 Home_5
until speech $LINE within 20
wait 1
key Enter
wait 0.1
key Enter
end
wait 12
tap 640 300
until map stage2 ready within 20
