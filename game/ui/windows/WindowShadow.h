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

// The one shadow that dims everything below the topmost window that asked for it. Created on the first
// request, below the canvas of all windows.
class WindowShadow {
public:
    explicit WindowShadow(Canvas& root) : _root(root) {}

    // Moves the shadow under the window at once. The shadow may get darker, but not lighter.
    void Put(const UiShadowRequest& request);
    // Returns the shadow to the window that asked before, or fades it out.
    void Release(const CanvasModel& window, float delay, float duration);

private:
    void Create();
    void MoveUnder(const CanvasModel& window);
    Task<> MoveUnderLast(float delay);
    void Show(const Color& color, float delay, float duration);
    void Hide(float delay, float duration);

    Canvas& _root;
    Ref<Canvas> _canvas;
    Ref<UiImage> _image;
    // The newest last.
    std::vector<UiShadowRequest> _requests;
    Tween _fading;
    Task<> _moving;
};

}  // namespace Quarro
