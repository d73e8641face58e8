#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/TextRenderer.h"
#include "game/app/values/CurrencyLimitedAmount.h"
#include "game/map/hud/HudBase.h"

namespace Quarro {

struct GateHUDData;

// Shows how many stars the player has, and how many the gate requires.
class GateHud : public ComponentOf<GateHud, HudBase> {
public:
    static void Describe(Description<GateHud>& fields);

    // Holds the star and the numbers. Starts pulsing as soon as the player has enough stars.
    Ref<SceneObject> HorizontalLayout;
    Ref<SceneObject> NotEnoughStars;
    Ref<SceneObject> EnoughStars;
    Ref<TextRenderer> Text;
    // Colours as written in the text tag `<color=...>`.
    std::string NotEnoughTextColor = "white";
    std::string EnoughTextColor = "white";

    void Setup(const GateHUDData& data, const ReadOnlyProperty<CurrencyLimitedAmount>& stars);

private:
    void Refresh(int starsRequired, int starsOwned);

    Subscription _starUpdates;
};

}  // namespace Quarro
