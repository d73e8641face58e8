/*
 * Slides two halves together or apart by animating one number, the closed fraction. `Close` and
 * `Open` only choose a target and an easing. `MoveTo` stops the running tween and starts from
 * wherever the halves are now, so reversing halfway causes no jump.
 */
#include "game/ui/shutters/ShutterCurtain.h"

#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ShutterCurtain);

void ShutterCurtain::Describe(Description<ShutterCurtain>& fields) {
    fields.Add("Upper", &ShutterCurtain::_upper)
        .Add("Lower", &ShutterCurtain::_lower)
        .Add("Overlap", &ShutterCurtain::_overlap);
}

void ShutterCurtain::Close(float seconds) { MoveTo(1, seconds, Ease::InQuad); }

void ShutterCurtain::Open(float seconds) { MoveTo(0, seconds, Ease::InOutQuad); }

void ShutterCurtain::MoveTo(float closedFraction, float seconds, Ease ease) {
    _moveTween.Kill();
    // Without a duration this jumps to the target. Otherwise it keeps the fraction and only places
    // the halves anew for the current size.
    SetClosedFraction(seconds > 0 ? _closedFraction : closedFraction);
    if (seconds <= 0) return;
    _moveTween = AnimateFrom(_closedFraction, closedFraction, seconds,
                             [this](float value) { SetClosedFraction(value); })
                     .Eased(ease)
                     .InRealTime();
}

void ShutterCurtain::SetClosedFraction(float closedFraction) {
    _closedFraction = closedFraction;
    // Use the current size each time, since the screen may have been resized.
    float offset = (1 - closedFraction) * (Area().Size().Y / 2 + _overlap);
    // With a height of 1080 and an overlap of 60, fraction 0 gives an offset of 600, 0.5 gives 300
    // and 1 gives 0.
    if (_upper) _upper->SetAnchoredPosition({0, offset});
    if (_lower) _lower->SetAnchoredPosition({0, -offset});
}

}  // namespace Quarro
