# Plays with thumbs only: pulls the first lever with the action button and the second by tapping Pelko's
# thought bubble, then flies up with the jetpack.
ask returning
until map stage1 ready within 20
ask earn Jetpack 1
ask level thumbs
until hero 1 2 Idle within 15
# Hold the right arrow.
finger 1 312 532
until hero 4 2 within 3
lift 1
until Idle
finger 2 996 612
wait 0.1
lift 2
until Door 6 3 within 2
# A thumb that just misses the jump button still presses it.
finger 2 1070 590
until Jumping within 1
lift 2
until Idle
finger 1 312 532
until hero 9 2 within 4
lift 1
until Idle
wait 0.6
# Tap the thought bubble.
finger 2 698 288
wait 0.1
lift 2
until Door 11 3 within 2
finger 1 312 532
until hero 14 2 within 4
lift 1
until Idle
wait 0.2
tap Boosts/Open
wait 0.6
tap List/Jetpack
wait 0.6
# With the jetpack on, there is also an up arrow.
finger 1 206 410
until hero 14 6 within 6
finger 1 290 450 0.1
until hero 17 within 4
lift 1
until hero 17 5 Idle within 3
finger 1 312 532
until PulledUp within 3
lift 1
until outcome Success within 12
