#!/usr/bin/env bash
# Builds repeatedly in the same folder: twice at once, with a source from an archive (which keeps its old
# date), with a different compiler, and with nothing to do. The program must always be up to date.
temp=$(mktemp -d) || exit 1
trap 'rm -r "$temp"' EXIT
mkdir -p "$temp/some place/tools" "$temp/some place"/{engine,game,tests/one}
cp tools/setup.sh tools/packages.txt "$temp/some place/tools"
cd "$temp/some place" || exit 1

cat >CMakeLists.txt <<END
cmake_minimum_required(VERSION 3.25)
project(answer CXX)
add_executable(answer engine/Main.cpp)
END
cat >compiler <<END
#!/bin/sh
[ "\$1" != --version ] || exec cat "$PWD/version"
exec c++ "\$@"
END
chmod +x compiler
export CXX=$PWD/compiler
. tools/setup.sh

# expect CODE CASE: builds and runs the program, which must exit with CODE. CASE says what is being tested.
expect() {
    build release answer || exit 1
    build/release/answer
    local answer=$?
    [ $answer = "$1" ] || { echo "$2: the program returned $answer"; exit 1; }
}

echo 1 >version
echo 'int main() { return 1; }' >engine/Main.cpp
build release answer >first &
expect 1 "two at once" >second
wait $! || exit 1
[ "$(cat first second | grep -c Preparing)" = 1 ] || { echo "Both built at the same time"; exit 1; }

echo 'int main() { return 2; }' >engine/Main.cpp
touch -d 2020-01-01 engine/Main.cpp
expect 2 "from an archive"

echo 2 >version
touch build/release/old
expect 2 "a different compiler"
[ ! -e build/release/old ] || { echo "One compiler continued another's build"; exit 1; }
expect 2 "nothing to do" | grep . && { echo "It should have been silent"; exit 1; }
exit 0
