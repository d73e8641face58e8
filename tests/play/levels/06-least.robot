until progress within 5
ask level 06-first-stone-last
until hero 12 5 Idle within 12
# Down through the middle and home.
key Left until hero 11
wait 0.3
key Down until hero 11 1
key Right until outcome Success within 20
expect stars 1
