# Pelko digs away the earth below a box and stands in the gap while the box sinks, which doesn't hurt him.
# Once he leaves, it lands on the ground. He pushes it into a hole one cell wide, where it holds a button
# down, and walks over it to the exit.
ask returning
until map stage1 ready within 20
ask level box
until hero 1 2 Idle within 15
key Right until hero 6 2 within 8
wait 2
key Left until hero 4 2 within 3
until Box 6 2 within 3
key Right until Box 10 1 within 10
until Door 15 3 within 3
key Right until outcome Success within 10
