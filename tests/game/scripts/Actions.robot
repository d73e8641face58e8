# F4 lists actions for developers. Some give what players have to earn: boosts, pieces of the ring, dug-out
# ruins. Another one hides the pieces of a toy again.
ask returning told
until map stage1 ready within 20
ask do +1 boost
until boost Dynamite 1 within 2
# Once these levels are won, the gate can be opened. There is a ruin behind it.
for level in 1 2 3 4 5 6 7 8
    ask win $level
    wait 4
end
ask choose Gate
until Ruin open within 15
wait 2
ask do Dig out the ruins
until Ruin ready within 2
ask do +1 piece of the ring
until window ArtifactWindow Opened within 5
key Enter
until purse Stage1_Artifact 1 within 2
wait 6
ask do -1 piece of the ring
until not purse Stage1_Artifact 1 within 2

ask find snail-shell
tap Home
until window MainMenuWindow Opened within 8
tap Toys
until window CollectionsUiWindow Opened within 8
wait 0.5
key Enter
wait 1
ask do Cover this toy again
wait 1
