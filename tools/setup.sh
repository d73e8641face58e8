# Installs the Debian packages that are missing, after saying which. Sourced by play, check and robot.
packages=$(cat tools/packages.txt)
if ! command -v dpkg-query >/dev/null; then
    echo "This needs Debian 12 or a system like it."
    exit 1
fi
missing=$(comm -23 <(sort <<<"$packages") <(dpkg-query -W -f='${db:Status-Abbrev}|${Package}\n' | sed -n 's/^ii *|//p' | sort -u))
if [ -n "$missing" ]; then
    echo "Installing what is missing:" $missing
    as_root=
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { echo "Please run this as root, or install sudo."; exit 1; }
        as_root=sudo
    fi
    if ! { $as_root apt-get update -qq &&
        $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing; } \
        >/tmp/pelko-setup.log 2>&1; then
        tail -n 20 /tmp/pelko-setup.log
        echo "The packages could not be installed."
        exit 1
    fi
fi

# Builds targets in build/$1 and says something only if it takes a while or fails.
build() {
    local folder=build/$1 log=build/$1/build.log
    local options=(-DCMAKE_BUILD_TYPE=Release)
    [ "$1" = sanitize ] && options=(-DCMAKE_BUILD_TYPE=Debug -DSANITIZE=ON)
    shift
    mkdir -p "$folder"
    if [ ! -f "$folder/build.ninja" ]; then
        echo "Preparing $folder"
        cmake -S . -B "$folder" -G Ninja "${options[@]}" >"$log" 2>&1 || { tail -n 30 "$log"; return 1; }
        echo "Building; the first time this takes a few minutes"
    fi
    cmake --build "$folder" --target "$@" >"$log" 2>&1 || { grep -E -A 12 -m 3 'FAILED|error' "$log" || tail -n 30 "$log"; return 1; }
}
