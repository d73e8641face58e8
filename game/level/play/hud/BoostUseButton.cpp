/*
 * Draws a boost's count on its button, and leaves the number out when there are fewer than two.
 */
#include "game/level/play/hud/BoostUseButton.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiLabel.h"

namespace Quarro {

REGISTER_COMPONENT(BoostUseButton);

void BoostUseButton::Describe(Description<BoostUseButton>& fields) {
    fields.Include<BoostButton>()
        .Require("Count", &BoostUseButton::_count)
        .Require("CountContainer", &BoostUseButton::_countContainer);
}

void BoostUseButton::UpdateUiInternal(const BoostData& data) {
    // A locked boost is only logged, and the button keeps what it showed before.
    if (!data.IsUnlocked()) return Log::Error(Format("Unable to draw unavailable boost {0}!", data.Type()));
    _countContainer->SetActive(data.Count() > 1);
    // At 0 or 1, the old text stays, hidden with its container.
    if (data.Count() > 1) _count->SetText(std::to_string(data.Count()));
}

}  // namespace Quarro
