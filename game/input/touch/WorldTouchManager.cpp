/*
 * Listens to the screen's touches and passes taps, blended drags and the limits of long presses on
 * in world coordinates, as long as there is a world camera. Two flags carry state from one event
 * to the next: whether a long press is open, and whether the current drag began with a camera.
 */
#include "game/input/touch/WorldTouchManager.h"

#include "game/app/CamerasModel.h"
#include "game/input/touch/CScreenTouch.h"

namespace Quarro {

CWorldTouch& WorldTouchManager::Model() {
    if (!_model) {
        _model = CWorldTouch::GetOrCreate(*this);
        _model->AddTo(UntilDestroyed);
    }
    return *_model;
}

void WorldTouchManager::Construct(CScreenTouch& screen, CamerasModel& cameras) {
    _cameras = &cameras;
    Model();
    screen.BlendedDrag.Subscribe([this](const DragEvent& drag) { Drag(drag); }).AddTo(UntilDestroyed);
    screen.SingleClick
        .Subscribe([this](const ScreenTouch& touch) {
            StopLongPress(touch);
            if (HasCamera()) _model->Click.Next(ToWorld(touch));
        })
        .AddTo(UntilDestroyed);
    screen.PointerDown
        .Subscribe([this](const ScreenTouch& touch) {
            if (!HasCamera()) return;
            _pointerDown = true;
            _model->OnStartLongPress.Execute(ToWorld(touch));
        })
        .AddTo(UntilDestroyed);
    screen.PointerUp.Subscribe([this](const ScreenTouch& touch) { StopLongPress(touch); })
        .AddTo(UntilDestroyed);
}

bool WorldTouchManager::HasCamera() const { return static_cast<bool>(_cameras->World.Value()); }

WorldTouch WorldTouchManager::ToWorld(const ScreenTouch& touch) const {
    return {touch.Phase, touch.Screen, _cameras->ScreenToWorld(touch.Screen), touch.Pressure};
}

// The flag is cleared even without a camera. Whichever comes first, lifting, tapping or dragging,
// ends the long press, and the later ones send nothing.
void WorldTouchManager::StopLongPress(const ScreenTouch& touch) {
    if (_pointerDown && HasCamera()) _model->OnStopLongPress.Execute(ToWorld(touch));
    _pointerDown = false;
}

void WorldTouchManager::Drag(const DragEvent& drag) {
    if (drag.Phase == DragPhaseEnum::Start) {
        // A drag that starts without a camera is dropped as a whole, so receivers never get a drag
        // without its start.
        _isDraggingNow = HasCamera();
    } else if (!_isDraggingNow) {
        return;
    }
    // Cleared before the camera check, so that the drag is over even if the camera has gone.
    if (drag.Phase == DragPhaseEnum::End) _isDraggingNow = false;
    if (!HasCamera()) return;
    if (drag.Phase != DragPhaseEnum::End) StopLongPress({drag.Finger, TouchPhaseEnum::Moved, drag.Cur, 0});
    DragEvent worldDrag = drag;
    worldDrag.Cur = _cameras->ScreenToWorld(drag.Cur);
    worldDrag.Prev = drag.Phase == DragPhaseEnum::Drag ? _cameras->ScreenToWorld(drag.Prev) : worldDrag.Cur;
    _model->BlendedDrag.Next(worldDrag);
}

}  // namespace Quarro
