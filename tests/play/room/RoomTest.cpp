/*
 * Plays the room from a script and checks that the diary and the final state are the same on three
 * screen sizes. A second test counts allocations while the runner goes to and fro, first in the
 * plain room and then with the letter open.
 */
#include "engine/input/InputState.h"
#include "tests/play/room/LetterWindow.h"
#include "tests/play/room/RoomPlay.h"
#include "tools/AllocationCount.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include <gtest/gtest.h>

using namespace Engine;
using Room::RoomPlay;

namespace {

// With PICTURES=folder it leaves pictures there.
std::string PlayThrough(Vector2Int size) {
    std::ifstream file("tests/play/room/PlayThrough.txt");
    std::string script{std::istreambuf_iterator<char>(file), {}};
    std::string folder;
    if (const char* pictures = std::getenv("PICTURES")) {
        // Each size gets a subfolder named by its width: PICTURES=out gives out/1280 for the first
        // one.
        folder = std::string(pictures) + "/" + std::to_string(size.X);
        std::filesystem::create_directories(folder);
    }
    RoomPlay room(folder.empty() ? Window::Kind::None : Window::Kind::Offscreen, size);
    EXPECT_TRUE(room.Play(script, folder));
    return room.State();
}

}  // namespace

TEST(RoomTest, PlaysThroughAndEndsTheSameOnEveryScreen) {
    std::string state = PlayThrough({1280, 720});
    // Only the part before the runner's line is spelled out here. The other sizes are compared
    // with the whole state, so the runner's position has to match to four decimals too.
    EXPECT_EQ(state.substr(0, state.find("runner")),
              "carried 4 cells\nhit by Crate\ndoor opens\nlamps on\nglow 4\n"
              "window LetterWindow Opening\nwindow LetterWindow Opened\nlamps off\nlamps on\nglow 5\nglow 6\n"
              "window LetterWindow Closing\nwindow LetterWindow Closed\n");
    EXPECT_EQ(PlayThrough({2340, 1080}), state);
    EXPECT_EQ(PlayThrough({1024, 768}), state);
}

// Drawing included.
TEST(RoomTest, SteadyPlayAllocatesNothing) {
    RoomPlay room(Window::Kind::Offscreen, {320, 180});
    ASSERT_TRUE(room.Play("until grounded\nwait 1"));
    auto& input = room.Game.GetWorld().System<InputState>();
    auto runToAndFro = [&](int frames) {
        long before = allocationCount;
        for (int i = 0; i < frames; ++i) {
            // In every 100 frames, Right is held for the first 40, neither key for 10, and Left
            // for the last 50.
            input.SetKey(Key::Right, i % 100 < 40);
            input.SetKey(Key::Left, i % 100 >= 50);
            room.Runner.Frame(1.0 / 60);
        }
        return allocationCount - before;
    };
    // A first run is left uncounted, so that whatever is allocated once is there before the count.
    runToAndFro(200);
    EXPECT_EQ(runToAndFro(200), 0);

    // With a window over it, too, and its texts.
    room.Game.GetWorld().Scene().GetBelow<Room::LetterWindow>(true)->Open();
    // 100 frames are about 1.67 s, so the 0.45 s slide is over before the count begins.
    runToAndFro(100);
    EXPECT_EQ(runToAndFro(100), 0);
}
