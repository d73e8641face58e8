# Uses each boost by touch where it is needed: a rocket flying sideways and one flying up break whatever is in their
# way, the jetpack flies to the gold above, armour protects from spikes, and dynamite opens the floor.
ask returning
until scene MapScene within 10
until shutter open within 3
for boost in Dynamite Protection Jetpack HorRocket VertRocket
    ask earn $boost 1
end
ask level range
until entering LevelScene within 3
until shutter open within 3
until hero 12 3 Idle within 9
wait 1.5
tap Boosts/Open
wait 0.6
tap List/HorRocket
wait 3
key Right until gold 2 of 6
key Left until hero 10
wait 0.3
tap Boosts/Open
wait 0.6
tap List/VertRocket
wait 4
tap Boosts/Open
wait 0.6
tap List/Jetpack
wait 0.5
press key Up
until hero 10 5
key Left until hero 8
until gold 4 of 6 within 4
release key Up
until hero 8 3 Idle within 8

tap Boosts/Open
wait 0.6
tap List/Protection
wait 0.5
key Left until WoundedFall within 2
until Idle within 3
expect outcome None

key Right until hero 13 within 5
key Left until hero 12
wait 0.3
tap Boosts/Open
wait 0.6
tap List/Dynamite
wait 4
key Left until gold 6 of 6 within 5
expect outcome None
state
