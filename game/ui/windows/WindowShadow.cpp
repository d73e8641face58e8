/*
 * Keeps a single shadow image under the window that asked for it last. `Request` appends to a
 * list, and `Release` removes a window's entries, then fades the shadow out or returns it to the
 * newest request left. An enabled canvas means that the shadow is in use.
 */
#include "game/ui/windows/WindowShadow.h"

#include "engine/flow/Clocks.h"
#include "engine/ui/UiImage.h"

namespace Quarro {

void WindowShadow::Create() {
    SceneObject& object = _root.Object().AddChild("UIShadow");
    object.SetLayer(_root.Object().Layer());
    _canvas = object.Add<Canvas>();
    _canvas->SetEnabled(false);
    _image = object.Add<UiImage>();
    _image->CatchesPointer = false;
    _image->Color = {0, 0, 0, 0};
    _canvas->Area().Fill();
}

void WindowShadow::Request(const UiShadowRequest& request) {
    if (!_canvas) Create();
    _moveTask = {};
    MoveUnder(*request.Canvas);
    Color shownColor = _image->Color;
    // Never lighten a visible shadow here: at alpha 0.8, a request for 0.5 keeps 0.8.
    Show(_canvas->IsEnabled() && shownColor.A >= request.Color.A ? shownColor : request.Color, request.Delay,
         request.Duration);
    _requests.push_back(request);
}

void WindowShadow::Release(const CanvasModel& window, float delay, float duration) {
    if (!_canvas || !_canvas->IsEnabled()) return;
    auto isFromWindow = [&](const UiShadowRequest& request) { return request.Canvas.Get() == &window; };
    if (std::erase_if(_requests, isFromWindow) == 0) return;
    if (_requests.empty()) return Hide(delay, duration);
    Show(_requests.back().Color, delay, duration);
    // Stay under the released window while it fades, instead of jumping below it at once.
    _moveTask = MoveToNewestRequest(duration);
}

void WindowShadow::MoveUnder(const CanvasModel& window) {
    // One below the window: for orders 100 and 105, the shadow at 104 still covers the lower
    // window.
    _canvas->SortingOrder = window.SortingLayerId.Value() + window.Order.Value() - 1;
}

Task<> WindowShadow::MoveToNewestRequest(float delay) {
    co_await Delay(delay, TimeKind::Real);
    // The remaining requests may have been released during the wait.
    if (_canvas && !_requests.empty()) MoveUnder(*_requests.back().Canvas);
}

void WindowShadow::Show(const Color& color, float delay, float duration) {
    if (!_canvas->IsEnabled()) {
        // Start from the target color at zero alpha, so that only the opacity changes.
        _image->Color = color.WithAlpha(0);
        _canvas->SetEnabled(true);
    }
    _fadeTween = ColorTo(*_image, color, duration).Delayed(delay);
}

void WindowShadow::Hide(float delay, float duration) {
    _fadeTween = FadeTo(*_image, 0, duration).Delayed(delay).OnEnd([this] { _canvas->SetEnabled(false); });
}

}  // namespace Quarro
