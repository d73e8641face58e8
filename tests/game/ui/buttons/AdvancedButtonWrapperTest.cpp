/*
 * Clicks a button three times and checks what each click reports, plays and buys. The button is
 * first inactive by its template, then bound to a command that can run, then bound to the same
 * command when it can't. Each click goes through the wrapper, which sends an event to the shared
 * model and asks the audio for a sound; the test records both and compares them in order.
 */
#include "engine/data/Json.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "game/app/UiBindings.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/ui/SilentAudio.h"

#include <gmock/gmock.h>

using namespace Quarro;

// Clicks on an inactive button are also reported, and have a sound of their own.
TEST(AdvancedButtonWrapperTest, ReportsActiveAndInactiveClicks) {
    Loop game{Workers::Mode::Repeatable};
    Container services;
    services.Bind<SilentAudio>().As<IAudio>();
    services.Bind<UiEventsModel>();
    std::vector<bool> events;
    services.Get<UiEventsModel>()
        .Events
        .Subscribe([&](const IUiEvent* event) {
            // The cast to a reference throws if another kind of event arrives, so the test also
            // fails on that.
            events.push_back(dynamic_cast<const ClickEvent&>(*event).IsActive);
        })
        .Detach();
    Template buttonTemplate(Json::Parse(R"({"Components": [{"Type": "Canvas"}, {"Type": "UiImage"},
        {"Type": "Button", "Interactable": false}, {"Type": "AdvancedButtonWrapper"}]})"));
    SceneObject& object = buttonTemplate.Instantiate(game.GetWorld().Scene(), services);
    auto& button = object.Need<AdvancedButtonWrapper>();
    EXPECT_FALSE(button.Interactable());
    button.Click();

    Property<bool> canBuy(true);
    Command<int> buy(canBuy);
    int bought = 0;
    buy.Subscribe([&](int amount) { bought += amount; }).Detach();
    // From here on, the button is interactable while the command can run, and a click executes it
    // with the amount 3.
    Subscription binding = BindTo(buy, button, 3);
    button.Click();
    canBuy.Set(false);
    EXPECT_FALSE(button.Interactable());
    button.Click();
    // Just the second click bought something. The first came before the binding, the third while
    // `canBuy` was false.
    EXPECT_EQ(bought, 3);
    EXPECT_THAT(events, testing::ElementsAre(false, true, false));
    EXPECT_THAT(services.Get<SilentAudio>().UiEvents,
                testing::ElementsAre(AudioUiEventEnum::InactiveClick, AudioUiEventEnum::ButtonClick,
                                     AudioUiEventEnum::InactiveClick));
}
