/*
 * Keeps a gate's star count current. `Setup` places the board and subscribes to the player's
 * stars; the amounts that arrive go through `Refresh`, which switches the icons, rewrites the text
 * and starts the pulse.
 */
#include "game/map/hud/GateHud.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "game/map/hud/MapHudModel.h"

namespace Quarro {

REGISTER_COMPONENT(GateHud, SortingGroup);

void GateHud::Describe(Description<GateHud>& fields) {
    fields.Require("HorizontalLayout", &GateHud::HorizontalLayout)
        .Add("NotEnoughStars", &GateHud::NotEnoughStars)
        .Add("EnoughStars", &GateHud::EnoughStars)
        .Require("Text", &GateHud::Text)
        .Add("NotEnoughTextColor", &GateHud::NotEnoughTextColor)
        .Add("EnoughTextColor", &GateHud::EnoughTextColor);
}

void GateHud::Setup(const GateHUDData& data, const ReadOnlyProperty<CurrencyLimitedAmount>& stars) {
    Place(data.Cell);
    // Copies the required number into the callback, which runs long after `data` may be gone.
    _starUpdates =
        stars.Subscribe([this, starsRequired = data.StarsRequired](const CurrencyLimitedAmount& owned) {
            Refresh(starsRequired, owned.Amount);
        });
    Appear(false);
}

void GateHud::Refresh(int starsRequired, int starsOwned) {
    bool isEnough = starsOwned >= starsRequired;
    if (NotEnoughStars) NotEnoughStars->SetActive(!isEnough);
    if (EnoughStars) EnoughStars->SetActive(isEnough);
    // With 3 of 5 stars, the 3 takes `NotEnoughTextColor`, while "/5" takes `EnoughTextColor` in
    // either case.
    Text->Text =
        Format("<color={0}>{1}</color><color={2}>/{3}</color>",
               isEnough ? EnoughTextColor : NotEnoughTextColor, starsOwned, EnoughTextColor, starsRequired);
    if (isEnough) Pulse(*HorizontalLayout);
}

}  // namespace Quarro
