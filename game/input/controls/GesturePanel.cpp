/*
 * Turns a finger's touches and drags inside the element into input commands. Filters pass on only
 * the events of accepted fingers; `Touch` recognises taps, while `Drag` measures motion and hands
 * it to `Swipe`. The two share `_startPoint` and `_canClick`, so a touch ends as a tap or a swipe,
 * not both.
 */
#include "game/input/controls/GesturePanel.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/App.h"
#include "game/input/controls/ThumbControls.h"
#include "game/input/touch/CScreenTouch.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(GesturePanel, UiRect);

void GesturePanel::Construct(CScreenTouch& touch) {
    auto handleTouch = [this](const ScreenTouch& screenTouch) {
        if (_touchFilter.Filter(screenTouch)) Touch(screenTouch);
    };
    touch.PointerDown.Subscribe(handleTouch).AddTo(UntilDestroyed);
    touch.PointerUp.Subscribe(handleTouch).AddTo(UntilDestroyed);
    touch.FingerDrag
        .Subscribe([this](const DragEvent& drag) {
            if (_dragFilter.Filter(drag)) Drag(drag);
        })
        .AddTo(UntilDestroyed);
    App::FrameScheduler()
        .Subscribe([this] {
            if (_isDragging) _command.Value()->KeepAlive();
        })
        .AddTo(UntilDestroyed);
}

bool GesturePanel::IsInArea(Vector2 screenPoint) const {
    const Canvas* canvas = GetCanvas();
    return canvas && canvas->IsActive() && Area().LocalBounds().Contains(ScreenToElement(*this, screenPoint));
}

void GesturePanel::Touch(const ScreenTouch& touch) {
    double now = Clocks::Current().Now(TimeKind::Real);
    if (touch.Phase == TouchPhaseEnum::PointerDown) {
        _pointerDownTime = now;
        _startPoint = touch.Screen;
        _canClick = true;
    } else if (std::exchange(_canClick, false) && now - _pointerDownTime <= MaxTapSeconds) {
        _command.Set(MakeHeld<ActionInputCommand>());
    }
}

void GesturePanel::Drag(const DragEvent& drag) {
    if (drag.Phase != DragPhaseEnum::Drag) {
        _isDragging = _detectingSwipe = drag.Phase == DragPhaseEnum::Start;
        return;
    }
    // Measured from where the finger went down rather than where the drag began, so the motion
    // before the drag's start counts too.
    Vector2 motion = drag.Cur - _startPoint;
    float height = GetCanvas() ? GetCanvas()->View().ScreenSize.Y : 0;
    // On a screen 1080 high, a swipe needs 1080 / 30 = 36 units.
    if (_detectingSwipe && motion.Length() >= height * MinSwipe) Swipe(motion);
}

void GesturePanel::Swipe(Vector2 motion) {
    // Allows one swipe per drag, and keeps the finger's release from counting as a tap.
    _canClick = _detectingSwipe = false;
    if (std::abs(motion.X) < std::abs(motion.Y)) {
        if (motion.Y < 0) {
            _command.Set(MakeHeld<DownInputCommand>());
        } else {
            _command.Set(MakeHeld<JumpInputCommand>());
        }
    } else if (motion.X < 0) {
        _command.Set(MakeHeld<LeftInputCommand>());
    } else {
        _command.Set(MakeHeld<RightInputCommand>());
    }
}

}  // namespace Quarro
