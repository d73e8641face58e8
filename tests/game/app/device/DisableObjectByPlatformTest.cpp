#include "engine/device/SimulatedDevice.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(DisableObjectByPlatformTest, KeepsObjectsOnTheirPlatformsOnly) {
    Loop game(Workers::Mode::Repeatable);
    SimulatedDevice device("");
    device.PlatformKind = Platform::Android;
    Container services;
    services.Bind<Device>().To(device);

    auto keeps = [&](const std::string& lists) {
        Template pattern(Json::Parse(R"({"Children": [{"Name": "Hint"}], "Components":
            [{"Type": "DisableObjectByPlatform", "Objects": ["Hint"], )" +
                                     lists + "}]}"));
        return pattern.Instantiate(game.GetWorld().Scene(), services).Child(0).IsActive();
    };
    EXPECT_TRUE(keeps(R"("DisableIfNot": ["IOS", "Android"])"));
    EXPECT_FALSE(keeps(R"("DisableIfNot": ["TvOS"])"));
    EXPECT_FALSE(keeps(R"("DisableIfNot": ["Android"], "DisableIf": ["Android"])"));
    EXPECT_FALSE(keeps(R"("DisableIf": ["Switch"])"));

    Template alone(Json::Parse(R"({"Components": [{"Type": "DisableObjectByPlatform"}]})"));
    EXPECT_FALSE(alone.Instantiate(game.GetWorld().Scene(), services).IsActive());
}
