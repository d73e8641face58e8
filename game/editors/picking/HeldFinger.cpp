#include "game/editors/picking/HeldFinger.h"

#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/cameras/CamerasDragModel.h"

namespace Quarro {

void HeldFinger::Construct(CWorldTouch& touch, CScreenTouch& screen, CamerasDragModel& cameraDrag) {
    _cameraDrag = &cameraDrag;
    touch.BlendedDrag
        .Subscribe([this](const DragEvent& drag) {
            if (drag.Phase == DragPhaseEnum::End) return Release();
            if (_drag) _drag->Next(drag);
        })
        .AddTo(_disposables);
    touch.OnStopLongPress
        .Subscribe([this](const WorldTouch& stopped) {
            // `OnStopLongPress` is also sent when the finger starts to drag, and then it must stay captured.
            if (stopped.Phase == TouchPhaseEnum::PointerUp) Release();
        })
        .AddTo(_disposables);
    // Two fingers move the camera instead.
    screen.StartMultitouch.Subscribe([this] { Release(); }).AddTo(_disposables);
}

Stream<DragEvent> HeldFinger::Capture() {
    _cameraDrag->IsDraggable.Set(false);
    return _drag.emplace();
}

void HeldFinger::Release() {
    if (!_drag) return;
    _drag.reset();
    _cameraDrag->IsDraggable.Set(true);
}

}  // namespace Quarro
