#!/usr/bin/env bash
# Plays the game without a screen, from a script or a recording:
# ./robot SCRIPT|FILE.play [--pictures DIR [--every SECONDS]] [--data DIR] [--assets DIR] [--size WxH]
#     [--sound FILE.wav] [--record FILE.play] [--watch] [--layers]
here=$(dirname "$(realpath "$0")")
cd "$here" || exit 1
. tools/setup.sh
build release robot || exit 1
cd "$OLDPWD" || exit 1
exec "$here/build/release/tools/robot" "$@"
