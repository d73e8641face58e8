# Installs missing Debian packages, after listing them, and defines `build`. Sourced by play, check, robot and
# tools, always from the repo's root folder. If packages can't be installed, the calling script exits.
packages=$(cat tools/packages.txt)
if ! command -v dpkg-query >/dev/null; then
    echo "This needs Debian 12 or similar."
    exit 1
fi
missing=$(comm -23 <(sort <<<"$packages") <(dpkg-query -W -f='${db:Status-Abbrev}|${Package}\n' | sed -n 's/^ii *|//p' | sort -u))
if [ -n "$missing" ]; then
    echo "Installing missing packages:" $missing
    as_root=
    [ "$(id -u)" = 0 ] || as_root=sudo
    # Install even if the update fails: one package source may be down while the others have all we need.
    until output=$($as_root sh -c 'export LC_ALL=C DEBIAN_FRONTEND=noninteractive
        apt-get update -qq
        apt-get install -y -qq --no-install-recommends "$@"' - $missing 2>&1); do
        exit_code=$?
        if [[ $output == *"Could not get lock"* ]]; then
            # Perhaps an automatic update is running, or this script was started twice.
            [ -n "$is_waiting" ] || echo "Something else is installing packages; these come next"
            is_waiting=yes
            sleep 2
            continue
        fi
        tail -n 40 <<<"$output"
        if [ $exit_code = 100 ]; then
            echo "They couldn't be installed, for the reasons above."
        else
            # Don't suggest starting the game as root: then nobody else could build in its folder.
            echo "Run this as root first: apt-get install" $missing
        fi
        exit 1
    done
fi

# Writes the batches of a new build folder (a unity build): files that each include up to eight sources of the
# same folder. Headers take most of the time to compile, and such sources share most of theirs.
make_batches() {
    local sort_option=
    # A source that lacks an include still compiles if one before it in the batch has it. The build with
    # sanitizers reverses the order, so that most such mistakes fail in one of the two builds.
    [[ $1 != */sanitize ]] || sort_option=-r
    mkdir -p "$1/batches"
    {
        find engine game -name '*.cpp' ! -name Main.cpp | LC_ALL=C sort $sort_option
        find tests/*/ -name '*.cpp' ! -name Main.cpp | LC_ALL=C sort
    } | awk -F/ -v batches="$1/batches" '
        { folder = $1 "-" $2 ($1 == "tests" && NF > 3 ? "-" $3 : "") }
        folder != last { last = folder; count = 0 }
        { number = int(count / 8); count += 1; print "#include \"" $0 "\"" >(batches "/" folder "-" number ".cpp") }'
}

# Splits up batches that include a changed file, so that later builds only compile the sources affected. If
# there are more than eight such batches, as after a pull, they stay.
split_batches() {
    local changed batches
    changed=$(find engine game tests \( -name '*.cpp' -o -name '*.h' \) -newer "$1/begun" 2>/dev/null)
    [ -n "$changed" ] || return
    batches=$(awk 'NR == FNR { changed[$1]; next } /^[^ ]/ { object = $1 } $1 in changed { print object }' \
        <(echo "$changed") <(ninja -C "$1" -t deps | sed "s|$PWD/||; s|\.\./\.\./||") |
        sed -n "s|.*/\(batches/.*\)\.o:|$1/\1|p" | sort -u)
    [ "$(wc -w <<<"$batches")" -gt 8 ] || rm -f $batches
}

# Prints the current version of the compiler that a build folder uses.
compiler_version() { "$(sed -n 's/^CMAKE_CXX_COMPILER:[A-Z]*=//p' "$1/CMakeCache.txt")" --version | head -n 1; }

# Reads ninja's output. If the build takes more than a few seconds, shows its progress in one line of the
# terminal; without a terminal, only prints "Building".
show_progress() {
    local line steps= is_shown= start=$SECONDS
    while IFS= read -r -t 1 line || [ $? -gt 128 ]; do
        [[ $line =~ ^\[([1-9][0-9]*/[0-9]+)\] ]] && steps=${BASH_REMATCH[1]}
        [ $((SECONDS - start)) -gt 3 ] || continue
        if [ -t 1 ]; then
            printf '\rBuilding %s\e[K' "$steps"
        elif [ -z "$is_shown" ]; then
            echo "Building"
        fi
        is_shown=yes
    done
    [ -z "$is_shown" ] || [ ! -t 1 ] || printf '\r\e[K'
}

# Builds targets in build/$1, silently unless it takes a while or fails.
build() (
    if [[ $PWD == *[][\\\$\;\|\<\>\"*?#]* ]]; then
        echo 'The path to this folder must not contain any of these: [ ] \ $ ; | < > " * ? #'
        return 1
    fi
    mkdir -p build || return 1
    if [ -n "$(find build -maxdepth 2 ! -writable -print -quit)" ]; then
        echo "Another user, perhaps root, has built here and must remove the build folder first."
        return 1
    fi
    # Two builds at once would spoil each other's files. The second waits, and then has little left to do.
    exec 9>"build/$1.lock"
    flock -n 9 || { echo "Waiting for another build"; flock 9; }
    local folder=build/$1 log=build/$1/build.log
    local options=(-DCMAKE_BUILD_TYPE=Release)
    [ "$1" != sanitize ] || options=(-DCMAKE_BUILD_TYPE=Debug -DSANITIZE=ON)
    shift
    # Start over if the repo was copied or moved, as the build folder still refers to the old place. Also
    # start over if the compiler or its version changed, as the new one would refuse the old precompiled
    # headers.
    if [ -f "$folder/CMakeCache.txt" ] &&
        ! { [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt")" -ef . ] &&
            [ "$(compiler_version "$folder")" = "$(cat "$folder/compiler")" ] && [ -d "$folder/batches" ]; } 2>/dev/null; then
        rm -rf "$folder"
    fi
    mkdir -p "$folder"
    if [ -f "$folder/build.ninja" ]; then
        # Sources from an archive or a backup keep their old date, and would count as already built.
        find CMakeLists.txt engine game tests tools \( -name '*.cpp' -o -name '*.h' -o -name CMakeLists.txt \) \
            -newercm "$folder/begun" ! -newer "$folder/begun" -exec touch {} + 2>/dev/null
        split_batches "$folder"
    else
        echo "Preparing $folder; the first build takes a few minutes"
        make_batches "$folder"
        cmake -S . -B "$folder" -G Ninja "${options[@]}" >"$log" 2>&1 || { tail -n 30 "$log"; return 1; }
        compiler_version "$folder" >"$folder/compiler"
    fi
    # Files edited after this moment count as changed in the next build.
    touch "$folder/begun"
    local batches
    set -o pipefail
    until cmake --build "$folder" --target "$@" 2>&1 | tee "$log" | show_progress; do
        # Names in two files of a batch can clash: if a batch fails, compile its files singly.
        batches=$(sed -n "s|^FAILED: .*/\(batches/.*\)\.o .*|$folder/\1|p" "$log")
        [ -n "$batches" ] || { grep -E -A 12 -m 3 'FAILED|error' "$log" || tail -n 30 "$log"; return 1; }
        rm $batches
    done
)
