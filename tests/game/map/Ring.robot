# Stars open the gate, gold digs out the ruin behind it, and the complete ring leads to the next stage.
ask returning told
until map stage1 ready within 20
ask win 1
until Level 2 open within 30
ask win 2
until Level 3 open within 30
ask win 3
until Level 4 open within 30
ask win 4
until Level 5 open within 30
ask win 5
until Level 6 open within 30
ask win 6
until Level 7 open within 30
ask win 7
until Level 8 open within 30
ask win 8
until Level 9 open within 30
expect purse Stage1_Star 24
ask choose Gate
until Gate done within 5
until Ruin open within 10
wait 2

# Digging costs 300 gold. The player first declines to pay the missing 20 with crystals, then accepts. Digging
# takes ten minutes, and there is no reward before then.
ask earn Gold 280
ask earn Crystal 2
ask choose Ruin
until window RuinInfoWindow Opened within 2
tap Start/Button
until window ConversionPopup Opened within 2
pad B
until window ConversionPopup Closing within 1
wait 0.6
tap MapUi/Boosts
until window BoostShopWindow Opened within 2
pad B
wait 0.5
expect purse Gold 280
ask choose Ruin
until window RuinInfoWindow Opened within 2
tap Start/Button
until window ConversionPopup Opened within 2
pad A
until window ConversionPopup Closing within 1
ask later 590
wait 1
ask choose Ruin
until window RuinInfoWindow Opened within 2
until Ruin open within 1
# The clock jumps, as after a phone has been asleep. The ruin is dug out, so its window closes. The reward includes
# 20 crystals.
ask later 20
until window RuinInfoWindow Closing within 2
until Ruin ready within 2
ask choose Ruin
until Ruin done within 3
expect purse Crystal 20

# A window shows the new pieces, then they join the ring.
ask earn Stage1_Artifact 3
until window ArtifactWindow Opened within 4
key Enter
key Enter
wait 8
ask choose Portal
until window PortalInfoWindow Opened within 2
key Escape
wait 1
# The window for new pieces waits while the player is being asked something.
key Escape
until window ConfirmationPopup Opened within 2
ask earn Stage1_Artifact 5
wait 2
key Escape
until window ConfirmationPopup Closing within 1
until window ArtifactWindow Opened within 4
tap Collect/Button
until map stage2 ready within 30
until Level 1 open within 2

# Now he can go back and forth between the two stages.
wait 2
tap MapUi/Worlds
until window StagesUiWindow Opened within 3
wait 1.5
key Left
wait 1
key Enter
until map stage1 ready within 15
tap MapUi/Worlds
until window StagesUiWindow Opened within 3
wait 1.5
key Right
wait 1
key Enter
until map stage2 ready within 15
state
