/*
 * Switches a detail between opaque and transparent through its canvas group, either over time or
 * at once.
 */
#include "game/economy/toys/CollectionAssemblySlotDecor.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"

namespace Quarro {

REGISTER_COMPONENT(CollectionAssemblySlotDecor);

void CollectionAssemblySlotDecor::Describe(Description<CollectionAssemblySlotDecor>& fields) {
    fields.Require("CanvasGroup", &CollectionAssemblySlotDecor::_canvasGroup);
}

void CollectionAssemblySlotDecor::SetVisible(bool isVisible, double seconds) {
    float alpha = isVisible ? 1 : 0;
    // Replaces the earlier fade even when the change is immediate; otherwise a running one could
    // overwrite the new alpha.
    _fadeTween = {};
    if (seconds > 0) {
        _fadeTween = FadeTo(*_canvasGroup, alpha, seconds);
    } else {
        _canvasGroup->Alpha = alpha;
    }
}

}  // namespace Quarro
