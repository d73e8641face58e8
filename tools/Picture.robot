# Takes the picture at the top of README.md: ./robot tools/Picture.robot --pictures tools
# Then reduce it to 256 colours, which halves the file:
# convert tools/Picture.png -colors 256 PNG8:tools/Picture.png
size 960 500
ask returning told
until map stage1 ready within 60
ask level 16-straight-down
until hero 6 8 Idle within 12
press key Down
until hero 6 6 within 5
release key Down
until Idle
press key Left
wait 0.42
shot Picture
