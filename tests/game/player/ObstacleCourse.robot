# Pelko runs, jumps, digs, pushes a cart and rides a lift, controlled with the keyboard. The test runs this
# script twice, and the printed states must be the same.
until progress within 5
ask returning

ask level over-gaps
until hero 2 2 Idle within 12
press key Right
until hero 5 2 Running
key Up
until hero 7 3 Running
until hero 9 2 Running
key Up
until hero 13 2 Running
key Up
until hero 18 2 Running
wait 0.25
key Up
until hero 22 2 Running
until outcome Success within 12
release key Right
state

ask level through-earth
until hero 2 3 Idle within 12
key Down until hero 2 1 within 4
key Right until hero 8 1 within 7
until outcome Success within 12
state

ask level among-things
until hero 2 3 Idle within 12
# He fills the hole with the cart, runs on over it, and ends up in the spikes.
press key Right
until hero 14 1 WoundedFall within 12
until restarts 1 within 5
release key Right
until hero 2 3 Idle within 12
# This time he waits for the lift.
press key Right
until hero 11 3 within 12
release key Right
until Platform 14 3 within 10
until Platform 13 3 within 10
key Right until hero 13 3 Running within 3
until hero 17 3 Idle within 8
press key Right
until outcome Success within 15
release key Right
state
