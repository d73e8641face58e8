#!/usr/bin/env bash
# Arrows point down: the engine never includes the game, and each of its folders only those that stand before it
# in engine/README.md. Names the lines that do otherwise.
cd "$(dirname "$0")/.." || exit 1
wrong=$(grep -rnE '#include "game/' engine)
allowed=
for folder in $(sed -nE 's/^- `([a-z]+)\/`.*/\1/p' engine/README.md); do
    allowed+="${allowed:+|}$folder"
    wrong+=$(grep -rnE '#include "engine/' "engine/$folder" | grep -vE "#include \"engine/($allowed)/")
done
[ -z "$wrong" ] || { echo "$wrong"; exit 1; }
