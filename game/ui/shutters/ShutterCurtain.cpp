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

void ShutterCurtain::MoveTo(float closed, float seconds, Ease ease) {
    _moving.Kill();
    SetClosed(seconds > 0 ? _closed : closed);
    if (seconds <= 0) return;
    _moving = AnimateFrom(_closed, closed, seconds, [this](float value) { SetClosed(value); })
                  .Eased(ease)
                  .InRealTime();
}

void ShutterCurtain::SetClosed(float closed) {
    _closed = closed;
    // Uses the current size each time, since the screen may have been resized.
    float offset = (1 - closed) * (Area().Size().Y / 2 + _overlap);
    if (_upper) _upper->SetAnchoredPosition({0, offset});
    if (_lower) _lower->SetAnchoredPosition({0, -offset});
}

}  // namespace Quarro
