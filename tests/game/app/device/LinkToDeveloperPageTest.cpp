/*
 * Checks that a click on a button below the link's object opens the developer page from the
 * application settings. The simulated device records opened links instead of showing them.
 */
#include "engine/device/SimulatedDevice.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "game/app/ApplicationSettings.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(LinkToDeveloperPageTest, OpensThePageNamedInTheSettings) {
    Assets content("assets");
    Loop game(Workers::Mode::Repeatable);
    SimulatedDevice device("");
    Container services;
    services.Bind<Device>().To(device);
    Template linkTemplate(Json::Parse(R"({"Components": [{"Type": "LinkToDeveloperPage"}],
        "Children": [{"Components": [{"Type": "UiRect"}, {"Type": "Button"}]}]})"));
    SceneObject& link = linkTemplate.Instantiate(game.GetWorld().Scene(), services);
    link.GetBelow<Button>()->Clicked.Next();
    std::string page = Corvane::SDK::Core::ApplicationSettings::Instance()->DeveloperPage();
    EXPECT_EQ(device.OpenedLinks, std::vector{page});
    // The comparison above would also hold if the page were empty on both sides, so its beginning
    // is checked too.
    EXPECT_TRUE(page.starts_with("https://"));
}
