# Who leaves while the stage ends hears its end when he comes back. Only then does the next one begin.
ask returning
until map stage1 ready within 20
ask win 1
until Portal done within 20
wait 5
key Enter
wait 1
key Enter
wait 1
key Enter
wait 5
ask earn Stage1_Artifact 8
until window ArtifactWindow Opened within 4
key Enter
key Enter
until speech BeforeArtifactInstallation11_1 within 10

# In the middle of the show.
ask scene LoadingScene
until map stage1 within 20
until speech PortalComplete1_1 within 10
wait 1
key Enter
key Enter
wait 1
key Enter
key Enter
until speech PortalComplete1_3 within 5

# In the middle of the last words.
ask scene LoadingScene
until map stage1 within 20
until speech PortalComplete1_1 within 10
wait 1.5
key Enter
key Enter
wait 1.5
key Enter
key Enter
wait 1.5
key Enter
key Enter
wait 1.5
key Enter
key Enter
wait 1.5
key Enter
key Enter
until map stage2 ready within 20
ask scene LoadingScene
until map stage2 ready within 20
