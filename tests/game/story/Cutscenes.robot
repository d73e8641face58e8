# Cutscenes wait for slow readers. When they end, the map opens.
ask returning told
until map stage1 ready within 20
ask cutscene supper
until speech WennaMissing_1 within 8
wait 20
for line in 1 2 3 4 5
    until speech WennaMissing_$line within 8
    wait 0.9
    key Enter
end
until map stage1 ready within 15

ask cutscene the-map
for line in 1 2 3 4
    until speech MapFound_$line within 8
    wait 0.9
    key Enter
end
until map stage1 ready within 15

# The last film leads to the last cutscene, in which Pelko runs home.
ask video the-ring
until scene VideoScene within 5
until cutscene home-at-last within 15
until scene CutscenePlayerScene within 5
until shutter open within 3
# Extra taps don't skip the cutscene.
for line in 1 2 3 4 5
    until speech Home_$line within 8
    wait 1
    tap 640 300
    wait 0.5
    tap 640 300
end
# After the last line, a tap or a key ends the cutscene, but only in its last 6 seconds. The first tap and Enter come too
# early.
wait 9
tap 640 300
key Enter
wait 0.5
expect cutscene home-at-last
wait 2
tap 640 300
until map stage1 ready within 5

# The cutscene also ends if the player presses a button on a gamepad, or just waits. `listening` makes the lines advance
# by themselves.
ask listening
ask cutscene home-at-last
until speech Home_5 within 15
wait 14
pad B
until map stage1 ready within 5
ask cutscene home-at-last
until speech Home_5 within 15
until map stage1 ready within 22
state
