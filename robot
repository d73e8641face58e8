#!/usr/bin/env bash
# Plays the game from a script, without a screen: ./robot SCRIPT [--pictures DIR] [--data DIR]
here=$(cd "$(dirname "$0")" && pwd) || exit 1
cd "$here" || exit 1
. tools/setup.sh
build release robot || exit 1
cd "$OLDPWD" || exit 1
exec "$here/build/release/tools/robot" "$@"
