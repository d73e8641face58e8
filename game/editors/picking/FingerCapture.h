#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/input/touch/ScreenTouch.h"

#include <optional>

namespace Quarro {

class CamerasDragModel;
class CScreenTouch;
class CWorldTouch;

// Lets a finger that was held for a moment drag something other than the camera. One per editor scene.
class FingerCapture {
public:
    void Construct(CWorldTouch& touch, CScreenTouch& screen, CamerasDragModel& cameraDrag);

    // Returns the finger's drag from now on. The stream ends when the finger is lifted or a second one goes
    // down. Until then, the camera doesn't move.
    Stream<DragEvent> Capture();

private:
    void Release();

    CamerasDragModel* _cameraDrag = nullptr;
    std::optional<Subject<DragEvent>> _drag;
    Disposables _disposables;
};

}  // namespace Quarro
