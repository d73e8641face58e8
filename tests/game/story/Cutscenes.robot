# Scenes that tell: they wait for who reads slowly, and lead on to the map.
ask returning told
until map stage1 ready within 20
ask cutscene supper
until speech WennaMissing_1 within 8
wait 3
for line in 1 2 3 4 5
    until speech WennaMissing_$line within 8
    wait 0.8
    key Enter
end
until map stage1 ready within 15

ask cutscene the-map
for line in 1 2 3 4
    until speech MapFound_$line within 8
    wait 0.8
    key Enter
end
until map stage1 ready within 15
state
