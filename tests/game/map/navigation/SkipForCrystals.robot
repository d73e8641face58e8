# Skipping a level costs 20 crystals. The player pays only once, even if he presses the button twice.
ask returning told
until map stage1 ready within 60
ask earn Crystal 120
wait 2
tap Skip
tap Skip
until chosen Handle With Paws within 10
expect purse Crystal 100
