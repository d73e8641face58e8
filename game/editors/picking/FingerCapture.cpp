#include "game/editors/picking/FingerCapture.h"

#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/cameras/CamerasDragModel.h"

namespace Quarro {

void FingerCapture::Construct(CWorldTouch& touch, CScreenTouch& screen, CamerasDragModel& cameraDrag) {
    _cameraDrag = &cameraDrag;
    touch.BlendedDrag
        .Subscribe([this](const DragEvent& drag) {
            if (drag.Phase == DragPhaseEnum::End) return Release();
            if (_drag) _drag->Next(drag);
        })
        .AddTo(_disposables);
    touch.OnStopLongPress
        .Subscribe([this](const WorldTouch& press) {
            // Only release a finger that was lifted: `OnStopLongPress` is also sent when it starts to drag.
            if (press.Phase == TouchPhaseEnum::PointerUp) Release();
        })
        .AddTo(_disposables);
    // Two fingers move the camera instead.
    screen.StartMultitouch.Subscribe([this] { Release(); }).AddTo(_disposables);
}

Stream<DragEvent> FingerCapture::Capture() {
    _cameraDrag->IsDraggable.Set(false);
    return _drag.emplace();
}

void FingerCapture::Release() {
    if (!_drag) return;
    _drag.reset();
    _cameraDrag->IsDraggable.Set(true);
}

}  // namespace Quarro
