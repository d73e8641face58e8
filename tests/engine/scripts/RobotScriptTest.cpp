/*
 * Checks how ParseRobotScript turns the text of a script into a flat list of steps, with loops
 * already unrolled, and that errors name the line they come from.
 */
#include "engine/scripts/RobotScript.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(RobotScript, ReadsStepsWithTheirArguments) {
    auto steps = ParseRobotScript(
        "wait 1.5\n\n# a remark\nuntil window ShopWindow Opened within 5 # in time\nuntil stars 3\n"
        "tap 640 360\ndrag 1 2 3 4 0.5\nkey Escape\npad A DPadLeft 2\nshot map\nstate\n"
        "finger 2 10 20 0.5\nrelease pad A\nstick right 1 -0.5\nwheel 1 2 -3\ntype ein \"Wort\"\nlift 2\n"
        "key Up Right until hero 5 3 within 2\nexpect stars 3");
    ASSERT_EQ(steps.size(), 17u);
    EXPECT_EQ(steps[0].Seconds, 1.5);
    EXPECT_EQ(steps[1].Text, "window ShopWindow Opened");
    EXPECT_EQ(steps[1].Seconds, 5);
    EXPECT_EQ(steps[2].Text, "stars 3");
    // Without `within`, a wait gets 30 seconds.
    EXPECT_EQ(steps[2].Seconds, 30);
    EXPECT_EQ(steps[3].From, (Vector2{640, 360}));
    EXPECT_EQ(steps[4].To, (Vector2{3, 4}));
    EXPECT_EQ(steps[6].Text, "A DPadLeft");
    EXPECT_EQ(steps[6].Seconds, 2);
    EXPECT_EQ(steps[8].Line, 11);
    EXPECT_EQ(steps[9].Finger, 2);
    EXPECT_EQ(steps[9].To, (Vector2{10, 20}));
    EXPECT_EQ(steps[10].Action, RobotStep::Kind::Pad);
    EXPECT_EQ(steps[10].PressMode, RobotStep::Press::Up);
    EXPECT_EQ(steps[12].To.Y, -3);
    EXPECT_EQ(steps[13].Text, "ein Wort");
    EXPECT_EQ(steps[15].Text, "Up Right");
    EXPECT_EQ(steps[15].AwaitedWords, "hero 5 3");
    EXPECT_EQ(steps[15].Seconds, 2);
}

TEST(RobotScript, RepeatsALoopForEachOfItsValues) {
    auto steps = ParseRobotScript(
        "for size in \"1280 720\" \"1024 768\"\n size $size\n for key in A B # both\n  key $key\n "
        "end\nend\nstate");
    ASSERT_EQ(steps.size(), 7u);
    // A quoted value is one turn of the loop, but its two words become two arguments once they
    // replace `$size`. Each turn yields a size and two keys, and `state` makes seven steps.
    EXPECT_EQ(steps[0].To, (Vector2{1280, 720}));
    EXPECT_EQ(steps[2].Text, "B");
    EXPECT_EQ(steps[3].To, (Vector2{1024, 768}));
    EXPECT_EQ(steps[5].Line, 4);
}

TEST(RobotScript, SaysWhichLineMakesNoSense) {
    for (const char* line :
         {"jump", "wait soon", "tap 1", "state now", "until \"open", "until", "until open 5 within",
          "press A", "stick up 1 0", "key Up until", "end", "for a in b", "for a b\nend"}) {
        try {
            ParseRobotScript(std::string("wait 1\n") + line);
            // FAIL leaves the whole test, so the lines after an accepted one aren't tried.
            FAIL() << line;
        } catch (const RobotScriptError& error) {
            EXPECT_EQ(std::string(error.what()).substr(0, 7), "line 2:") << line;
        }
    }
}
