#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/IRewardFlowView.h"

namespace Engine {
class Template;
class Tween;
}  // namespace Engine

namespace Quarro {

// A currency's icon with an amount.
class RadialRewardItem : public ComponentOf<RadialRewardItem> {
public:
    static void Describe(Description<RadialRewardItem>& fields);

    Ref<SpriteRenderer> Sprite;
    Ref<TextRenderer> Text;

    void Setup(const CurrencyAmount& amount);
    // After `delay` seconds, pops out to `targetPoint`, wiggles and vanishes. The point is relative to the
    // item's parent.
    Tween Animate(double delay, Vector2 targetPoint);
};

// Shows rewards in an arc above the place where the player gets them.
class RadialRewardFlowView : public ComponentOf<RadialRewardFlowView>, public IRewardFlowView {
public:
    static void Describe(Description<RadialRewardFlowView>& fields);

    std::shared_ptr<const Template> Item;
    float Radius = 0.4f;

    void Execute(const std::vector<CurrencyAmount>& currencies, Vector2 worldPoint) override;
};

}  // namespace Quarro
