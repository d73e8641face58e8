/*
 * Checks on a simulated Android device which platform lists leave an object active. Each case
 * builds a template, instantiates it and looks at the child that the component names.
 */
#include "engine/device/SimulatedDevice.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(DisableObjectByPlatformTest, KeepsObjectsOnTheirPlatformsOnly) {
    Loop game(Workers::Mode::Repeatable);
    SimulatedDevice device("");
    device.PlatformKind = DevicePlatform::Android;
    Container services;
    services.Bind<Device>().To(device);

    auto staysActive = [&](const std::string& platformLists) {
        Template objectTemplate(Json::Parse(R"({"Children": [{"Name": "Hint"}], "Components":
            [{"Type": "DisableObjectByPlatform", "Objects": ["Hint"], )" +
                                            platformLists + "}]}"));
        return objectTemplate.Instantiate(game.GetWorld().Scene(), services).Child(0).IsActive();
    };
    EXPECT_TRUE(staysActive(R"("DisableIfNot": ["IOS", "Android"])"));
    EXPECT_FALSE(staysActive(R"("DisableIfNot": ["TvOS"])"));
    // If a platform is in both lists, DisableIf wins.
    EXPECT_FALSE(staysActive(R"("DisableIfNot": ["Android"], "DisableIf": ["Android"])"));
    // Leaving out DisableIfNot doesn't mean that every platform is allowed: the hint is disabled
    // although DisableIf names another platform.
    EXPECT_FALSE(staysActive(R"("DisableIf": ["Switch"])"));

    // Without a list of objects, the component disables the object that it is on.
    Template withoutObjects(Json::Parse(R"({"Components": [{"Type": "DisableObjectByPlatform"}]})"));
    EXPECT_FALSE(withoutObjects.Instantiate(game.GetWorld().Scene(), services).IsActive());
}
