#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/Canvas.h"
#include "game/ui/windows/CanvasModel.h"

#include <vector>

namespace Engine {
class UiImage;
}

namespace Quarro {

// The shadow that dims everything behind a window. All windows share one shadow, which is right behind the
// window that last requested it. It is created on the first request, as a child of the canvas that holds all
// windows.
class WindowShadow {
public:
    explicit WindowShadow(Canvas& root) : _root(root) {}

    // Moves the shadow right behind the window. If the shadow is already darker than requested, it stays that
    // dark.
    void Request(const UiShadowRequest& request);
    // Drops the window's requests. The shadow moves back to the last window that still wants it, or fades
    // out. Times are in seconds.
    void Release(const CanvasModel& window, float delay, float duration);

private:
    void Create();
    void MoveUnder(const CanvasModel& window);
    Task<> MoveToNewestRequest(float delay);
    void Show(const Color& color, float delay, float duration);
    void Hide(float delay, float duration);

    Canvas& _root;
    Ref<Canvas> _canvas;
    Ref<UiImage> _image;
    // Requests of windows that still want the shadow, the newest last.
    std::vector<UiShadowRequest> _requests;
    Tween _fadeTween;
    Task<> _moveTask;
};

}  // namespace Quarro
