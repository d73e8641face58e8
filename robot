#!/usr/bin/env bash
# Plays the game without a screen, from a script or a recording:
# ./robot SCRIPT|FILE.play [--pictures DIR [--every SECONDS]] [--data DIR] [--assets DIR] [--size WxH]
#     [--sound FILE.wav] [--record FILE.play] [--watch] [--overdraw]
# --pictures is the folder for the script's pictures (`shot NAME`). --every adds more at regular intervals.
# --data is the folder for the player's files. --assets is a folder whose assets take precedence over the
# game's. --watch prints changes in the game's state. --overdraw makes pictures show how often each pixel is
# painted.
repo=$(dirname "$(realpath "$0")")
cd "$repo" || exit 1
. tools/setup.sh
build release robot || exit 1
cd "$OLDPWD" || exit 1
exec "$repo/build/release/tools/robot" "$@"
