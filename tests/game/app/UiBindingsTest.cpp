#include "engine/scene/Loop.h"
#include "game/app/UiBindings.h"

#include <gmock/gmock.h>

using namespace Quarro;

namespace {

struct UiBindingsTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Home = Game.GetWorld().Scene().AddChild("Home");
    Disposables Subscriptions;
};

}  // namespace

TEST_F(UiBindingsTest, LabelsShowTheLatestValue) {
    UiLabel &plain = Home.Add<UiLabel>(), &formatted = Home.AddChild("Formatted").Add<UiLabel>();
    Property<int> gold(7);
    SubscribeToText(gold, plain).AddTo(Subscriptions);
    SubscribeToText(gold, formatted, [](int count) {
        return std::to_string(count) + " gold";
    }).AddTo(Subscriptions);
    EXPECT_EQ(plain.Text(), "7");
    gold.Set(8);
    EXPECT_EQ(formatted.Text(), "8 gold");
    // A binding may outlive its label.
    Home.DestroyNow();
    gold.Set(9);
}

TEST_F(UiBindingsTest, ButtonsExecuteTheirCommandWhileItIsAvailable) {
    Button &fixed = Home.Add<Button>(), &following = Home.AddChild("Following").Add<Button>();
    Property<bool> canBuy(false);
    Property<int> chosen(1);
    Command<int> buy(canBuy);
    std::vector<int> bought;
    buy.Subscribe([&](int item) { bought.push_back(item); }).AddTo(Subscriptions);
    BindTo(buy, fixed, 5).AddTo(Subscriptions);
    BindTo(buy, following, chosen).AddTo(Subscriptions);
    EXPECT_FALSE(fixed.IsInteractable());
    canBuy.Set(true);
    EXPECT_TRUE(fixed.IsInteractable());
    chosen.Set(2);
    fixed.Clicked.Next();
    following.Clicked.Next();
    EXPECT_THAT(bought, testing::ElementsAre(5, 2));
}
