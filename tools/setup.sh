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
    [ "$(id -u)" = 0 ] || as_root=sudo
    # Some source of packages may be out of order, and still these can be had.
    until told=$($as_root sh -c 'export LC_ALL=C DEBIAN_FRONTEND=noninteractive
        apt-get update -qq
        apt-get install -y -qq --no-install-recommends "$@"' - $missing 2>&1); do
        code=$?
        if [[ $told == *"Could not get lock"* ]]; then
            # Perhaps an automatic update, or a second start of this.
            [ -n "$waits" ] || echo "Waiting: something else is installing packages"
            waits=yes
            sleep 2
            continue
        fi
        tail -n 40 <<<"$told"
        if [ $code = 100 ]; then
            echo "They could not be installed, for the reasons above."
        else
            # Not the game itself: what root has built, nobody else can build on.
            echo "This has to be run as root first: apt-get install" $missing
        fi
        exit 1
    done
fi

# Most of what a source costs the compiler are headers, and its neighbours read the same. So a new build folder gets
# heaps: files that include eight sources. What stands in none is compiled by itself.
make_heaps() {
    mkdir -p "$1/heaps"
    find "${@:2}" -name '*.cpp' ! -name Main.cpp | LC_ALL=C sort | awk -F/ -v heaps="$1/heaps" '
        { folder = $1 "-" $2 ($1 == "tests" && NF > 3 ? "-" $3 : "") }
        folder != last { last = folder; count = 0 }
        { number = int(count / 8); count += 1; print "#include \"" $0 "\"" >(heaps "/" folder "-" number ".cpp") }'
}

# Where somebody works, heaps fall apart: from then on a change costs no more than its own file. What changes much at
# once, such as a pull, leaves them as they are.
split_heaps() {
    local changed heaps
    changed=$(find engine game tests \( -name '*.cpp' -o -name '*.h' \) -newer "$1/begun" 2>/dev/null)
    [ -n "$changed" ] || return
    heaps=$(awk 'NR == FNR { changed[$1]; next } /^[^ ]/ { object = $1 } $1 in changed { print object }' \
        <(echo "$changed") <(ninja -C "$1" -t deps | sed "s|$PWD/||; s|\.\./\.\./||") |
        sed -n "s|.*/\(heaps/.*\)\.o:|$1/\1|p" | sort -u)
    [ "$(wc -w <<<"$heaps")" -gt 8 ] || rm -f $heaps
}

# The compiler that a build folder is made with.
compiler_of() { "$(sed -n 's/^CMAKE_CXX_COMPILER:[A-Z]*=//p' "$1/CMakeCache.txt")" --version | head -n 1; }

# Reads what ninja says. If that takes longer than a few seconds, it tells how far the build is: on a terminal in one
# line that changes.
tell_progress() {
    local line steps= told= begun=$SECONDS
    while IFS= read -r -t 1 line || [ $? -gt 128 ]; do
        [[ $line =~ ^\[([1-9][0-9]*/[0-9]+)\] ]] && steps=${BASH_REMATCH[1]}
        [ $((SECONDS - begun)) -gt 3 ] || continue
        if [ -t 1 ]; then
            printf '\rBuilding %s\e[K' "$steps"
        elif [ -z "$told" ]; then
            echo "Building"
        fi
        told=yes
    done
    [ -z "$told" ] || [ ! -t 1 ] || printf '\r\e[K'
}

# Builds targets in build/$1 and says something only if it takes a while or fails.
build() (
    if [[ $PWD == *[][\\\$\;\|\<\>\"*?#]* ]]; then
        echo 'Nothing can be built below a folder with one of these in its name: [ ] \ $ ; | < > " * ? #'
        return 1
    fi
    mkdir -p build || return 1
    if [ -n "$(find build -maxdepth 2 ! -writable -print -quit)" ]; then
        echo "Another user, perhaps root, has built here, and has to remove the folder build first."
        return 1
    fi
    # Two at once would spoil each other's files. Who comes second waits, and finds nearly all done.
    exec 9>"build/$1.lock"
    flock -n 9 || { echo "Waiting for another build"; flock 9; }
    local folder=build/$1 log=build/$1/build.log
    local options=(-DCMAKE_BUILD_TYPE=Release) heaped=(engine game tests/*/)
    if [ "$1" = sanitize ]; then
        options=(-DCMAKE_BUILD_TYPE=Debug -DSANITIZE=ON)
        # Here each of the others shows by itself whether it includes what it uses.
        heaped=(tests/*/)
    fi
    shift
    # Where the repo was copied or moved, its build folder still speaks of the old place; and what one compiler has
    # prepared, another one refuses, be it only an update.
    if [ -f "$folder/CMakeCache.txt" ] &&
        ! { [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt")" -ef . ] &&
            [ "$(compiler_of "$folder")" = "$(cat "$folder/compiler")" ]; } 2>/dev/null; then
        rm -rf "$folder"
    fi
    mkdir -p "$folder"
    if [ -f "$folder/build.ninja" ]; then
        # What an archive or a backup brought keeps its old date, and would count as built.
        find CMakeLists.txt engine game tests tools \( -name '*.cpp' -o -name '*.h' -o -name CMakeLists.txt \) \
            -newercm "$folder/begun" ! -newer "$folder/begun" -exec touch {} + 2>/dev/null
        split_heaps "$folder"
    else
        echo "Preparing $folder; the first build takes a few minutes"
        make_heaps "$folder" "${heaped[@]}"
        cmake -S . -B "$folder" -G Ninja "${options[@]}" >"$log" 2>&1 || { tail -n 30 "$log"; return 1; }
        compiler_of "$folder" >"$folder/compiler"
    fi
    # What is edited from here on counts as changed the next time.
    touch "$folder/begun"
    local heaps
    set -o pipefail
    until cmake --build "$folder" --target "$@" 2>&1 | tee "$log" | tell_progress; do
        # In a heap, names of two files can get in each other's way.
        heaps=$(sed -n "s|^FAILED: .*/\(heaps/.*\)\.o .*|$folder/\1|p" "$log")
        [ -n "$heaps" ] || { grep -E -A 12 -m 3 'FAILED|error' "$log" || tail -n 30 "$log"; return 1; }
        rm $heaps
    done
)
