/*
 * Draws a value as the right anchor of the fill, and reports each change. Animated and immediate
 * changes both go through `SetProgressBarValue`.
 */
#include "game/ui/rewards/ProgressBar.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ProgressBar);

void ProgressBar::Describe(Description<ProgressBar>& fields) {
    fields.Require("ProgressBarFill", &ProgressBar::_progressBarFill);
}

void ProgressBar::SetProgressBarValue(float value) {
    float old = std::exchange(_progressBarValue, value);
    // Only the drawing is clamped: 0.05 is drawn as 0.1, but stored and emitted as 0.05.
    float fill = std::clamp(value, ProgressBarMinFill, 1.0f);
    _progressBarFill->SetAnchors(_progressBarFill->AnchorMin(), {fill, 1});
    OnValueChange.Next({old, value});
}

void ProgressBar::SetProgress(float progress, bool isImmediate) {
    // Otherwise the old animation would keep overwriting the new value.
    _animation.Kill();
    if (isImmediate) return SetProgressBarValue(progress);
    _animation = Animate([this] { return _progressBarValue; },
                         [this](float value) { SetProgressBarValue(value); }, progress, FillSeconds)
                     .BoundTo(*this);
}

}  // namespace Quarro
