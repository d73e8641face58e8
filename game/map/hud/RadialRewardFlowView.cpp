/*
 * Spreads the items of a reward over an arc and plays their short flight. `Execute` creates a
 * temporary parent at the given point, adds one item per currency and merges the items' animations
 * into a single sequence. When that ends, the parent is destroyed together with its items.
 */
#include "game/map/hud/RadialRewardFlowView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/content/items/CurrencyDatabase.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(RadialRewardItem);
REGISTER_COMPONENT(RadialRewardFlowView);

void RadialRewardItem::Describe(Description<RadialRewardItem>& fields) {
    fields.Require("Sprite", &RadialRewardItem::Sprite).Require("Text", &RadialRewardItem::Text);
}

void RadialRewardItem::Setup(const CurrencyAmount& amount) {
    Sprite->Sprite = CurrencyDatabase::Instance()->GetSprite(amount.Currency);
    Text->Text = "x" + std::to_string(amount.Amount);
}

// Each `Join` runs alongside the step appended before it. Without a delay, the item has popped out
// at 0.3 seconds, turns until 1.3 and is gone at 1.5.
Tween RadialRewardItem::Animate(double delay, Vector2 targetPoint) {
    constexpr double PopOutSeconds = 0.3, WiggleSeconds = 1, VanishSeconds = 0.2;
    constexpr float WiggleDegrees = 20, LastTurnDegrees = 90, RiseHeight = 0.2f;
    SceneObject& item = Object();
    // Starts at the parent's centre with no size, so the item can't be seen while it waits for its
    // delay.
    item.SetLocalPosition({});
    item.SetLocalScale({0, 0});
    Sequence flight;
    flight.Wait(delay);
    flight.Append(MoveTo(item, targetPoint, PopOutSeconds).Eased(Ease::OutBack));
    flight.Join(ScaleTo(item, 1, PopOutSeconds).Eased(Ease::OutBack));
    flight.Append(RotateTo(item, Random::Visual().Range(-WiggleDegrees, WiggleDegrees), WiggleSeconds));
    flight.Append(ScaleTo(item, 0, VanishSeconds).Eased(Ease::InBack));
    flight.Join(RotateTo(item, Random::Visual().Range(-LastTurnDegrees, LastTurnDegrees), VanishSeconds));
    flight.Join(MoveTo(item, targetPoint + Vector2(0, RiseHeight), VanishSeconds).Eased(Ease::InSine));
    flight.Join(FadeTo(*Sprite, 0, VanishSeconds));
    return flight;
}

void RadialRewardFlowView::Describe(Description<RadialRewardFlowView>& fields) {
    fields.Require("Item", &RadialRewardFlowView::Item).Add("Radius", &RadialRewardFlowView::Radius);
}

void RadialRewardFlowView::Execute(const std::vector<CurrencyAmount>& currencies, Vector2 worldPoint) {
    constexpr float DegreesBetweenItems = 60;
    constexpr double SecondsBetweenItems = 0.1;
    // Also keeps `size() - 1` below from wrapping round to a huge number.
    if (currencies.empty()) return;
    SceneObject& group = Object().AddChild("Reward");
    group.SetPosition(worldPoint);
    Sequence sequence;
    auto lastIndex = static_cast<float>(currencies.size() - 1);
    for (std::size_t i = 0; i < currencies.size(); ++i) {
        auto& item = Item->Instantiate(group, Wiring::ContainerOf(Object())).Need<RadialRewardItem>();
        item.Setup(currencies[i]);
        // 0 is straight up. The first item is farthest to the right, the last farthest to the left.
        float degrees = DegreesBetweenItems * (static_cast<float>(i) - lastIndex / 2);
        float angle = degrees * std::numbers::pi_v<float> / 180;
        // Three items get -60, 0 and 60 degrees, which at a radius of 0.4 puts them at about
        // (0.35, 0.2), (0, 0.4) and (-0.35, 0.2). A single item goes straight up.
        Vector2 target = Vector2(-std::sin(angle), std::cos(angle)) * Radius;
        // All are inserted at time 0, and their own delays stagger them: the third starts after
        // 0.2 seconds.
        sequence.Insert(0, item.Animate(SecondsBetweenItems * static_cast<double>(i), target));
    }
    // Detached because nothing holds the sequence once this function returns, and bound to the
    // group because the callback keeps a reference to it.
    std::move(sequence).OnEnd([&group] { group.Destroy(); }).BoundTo(group).Detach();
}

}  // namespace Quarro
