# If the player leaves during a dialog about the ring, it starts again when he comes back. The next stage only starts
# after the last dialog of this one.
ask returning
until map stage1 ready within 20
ask win 1
until speech PortalRevealed1_1 within 25
ask scene LoadingScene
until map stage1 waits within 20
until speech PortalRevealed1_1 within 10
ask listening
until map stage1 ready within 20
ask earn Stage1_Artifact 8
until window ArtifactWindow Opened within 4
key Enter
key Enter
until speech BeforeArtifactInstallation11_1 within 10

# The player leaves while the ring is being put together. When he comes back, the dialog about its last piece
# is shown, and then the one about the complete ring.
ask scene LoadingScene
until map stage1 within 20
until speech AfterArtifactInstallation18_1 within 20
until speech PortalComplete1_3 within 10

# He leaves again during this last dialog, which then starts over.
ask scene LoadingScene
until map stage1 within 20
until speech PortalComplete1_1 within 10
until map stage2 ready within 20
ask scene LoadingScene
until map stage2 ready within 20
