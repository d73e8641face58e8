/*
 * Parses one JSON value that has a number for each platform, and checks which number `GetValue`
 * picks under different flags.
 */
#include "engine/data/Describe.h"
#include "game/services/variables/VariableConfig.h"

#include <gtest/gtest.h>

using RemoteVariables::Variables::PlatformBoundValue;

TEST(PlatformBoundValue, PrefersAndroidsOwnValue) {
    // Bit 7 of the flags (128) says that Android has its own value.
    for (auto [flags, expected] : {std::pair{"0", 1}, {"128", 2}, {"127", 1}, {"256", 1}, {"-1", 2}}) {
        // 127 sets only bits 0 to 6 and 256 only bit 8, so both keep the default 1. In -1 every
        // bit is set, so Android's 2 is used.
        auto value = Engine::FromJson<PlatformBoundValue<int>>(Engine::Json::Parse(
            std::string(R"({"Default": 1, "Android": 2, "Standalone": 3, "OverrideFlags": )") + flags + "}"));
        EXPECT_EQ(value.GetValue(), expected) << flags;
    }
}
