#!/usr/bin/env bash
# Checks dependencies: the engine never includes the game, and a folder only includes itself and the folders
# listed above it in engine/README.md or game/README.md. Prints the includes that break this.
cd "$(dirname "$0")/.." || exit 1
violations=$(grep -rnE '#include "game/' engine)
for root in engine game; do
    violations+=$(grep -rnoE "#include \"$root/[^\"]+" "$root" | awk -v root="$root" '
        # A file belongs to the innermost listed folder around it. Files in no listed folder may be included
        # by all.
        function position(path) {
            while (sub("/[^/]*$", "", path)) if (path in order) return order[path]
            return 0
        }
        FILENAME != "-" { if (match($0, /^- `[a-z\/]+\/`/)) order[root "/" substr($0, 4, RLENGTH - 5)] = ++count; next }
        { split($0, fields, ":"); to = $0; sub(".*\"", "", to) }
        fields[1] != root "/Main.cpp" && position(to) > position(fields[1])' "$root/README.md" -)
done
[ -z "$violations" ] || { echo "$violations"; exit 1; }
