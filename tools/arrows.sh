#!/usr/bin/env bash
# Arrows point down: the engine never includes the game, and in both a folder includes only itself and those that
# stand before it in the house's README.md. Names the lines that do otherwise.
cd "$(dirname "$0")/.." || exit 1
wrong=$(grep -rnE '#include "game/' engine)
for house in engine game; do
    wrong+=$(grep -rnoE "#include \"$house/[^\"]+" "$house" | awk -v house="$house" '
        # A room is the longest listed folder that a file lies in; files beside the folders serve all.
        function room(path) {
            while (sub("/[^/]*$", "", path)) if (path in order) return order[path]
            return 0
        }
        FILENAME != "-" { if (match($0, /^- `[a-z\/]+\/`/)) order[house "/" substr($0, 4, RLENGTH - 5)] = ++count; next }
        { split($0, part, ":"); to = $0; sub(".*\"", "", to) }
        part[1] != house "/Main.cpp" && room(to) > room(part[1])' "$house/README.md" -)
done
[ -z "$wrong" ] || { echo "$wrong"; exit 1; }
