/*
 * Checks that bindings carry property values into labels, and button clicks into commands. The
 * labels and buttons sit on objects in the fixture's scene, and each binding is handed to its
 * Subscriptions, which keep it for the rest of the test.
 */
#include "engine/scene/Loop.h"
#include "game/app/UiBindings.h"

#include <gmock/gmock.h>

using namespace Quarro;

namespace {

struct UiBindingsTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Root = Game.GetWorld().Scene().AddChild("Root");
    // Declared last and so destroyed first: the bindings end before the loop and its scene do.
    Disposables Subscriptions;
};

}  // namespace

TEST_F(UiBindingsTest, LabelsShowTheLatestValue) {
    UiLabel &plainLabel = Root.Add<UiLabel>(), &formattedLabel = Root.AddChild("Formatted").Add<UiLabel>();
    Property<int> gold(7);
    SubscribeToText(gold, plainLabel).AddTo(Subscriptions);
    SubscribeToText(gold, formattedLabel, [](int count) {
        return std::to_string(count) + " gold";
    }).AddTo(Subscriptions);
    EXPECT_EQ(plainLabel.Text(), "7");
    gold.Set(8);
    EXPECT_EQ(formattedLabel.Text(), "8 gold");
    // A binding may outlive its label.
    Root.DestroyNow();
    gold.Set(9);
}

TEST_F(UiBindingsTest, ButtonsExecuteTheirCommandWhileItIsAvailable) {
    Button &fixedItemButton = Root.Add<Button>(),
           &chosenItemButton = Root.AddChild("ChosenItem").Add<Button>();
    Property<bool> canBuy(false);
    Property<int> chosenItem(1);
    Command<int> buy(canBuy);
    std::vector<int> boughtItems;
    buy.Subscribe([&](int item) { boughtItems.push_back(item); }).AddTo(Subscriptions);
    BindTo(buy, fixedItemButton, 5).AddTo(Subscriptions);
    BindTo(buy, chosenItemButton, chosenItem).AddTo(Subscriptions);
    EXPECT_FALSE(fixedItemButton.IsInteractable());
    canBuy.Set(true);
    EXPECT_TRUE(fixedItemButton.IsInteractable());
    // The button was bound while the item was 1. It must buy 2, so the property has to be read at
    // the click.
    chosenItem.Set(2);
    fixedItemButton.Clicked.Next();
    chosenItemButton.Clicked.Next();
    EXPECT_THAT(boughtItems, testing::ElementsAre(5, 2));
}
