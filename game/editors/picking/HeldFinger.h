#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/input/touch/ScreenTouch.h"

#include <optional>

namespace Quarro {

class CamerasDragModel;
class CScreenTouch;
class CWorldTouch;

// A finger that was held for a moment draws something else than the view. One for each editor's scene.
class HeldFinger {
public:
    void Construct(CWorldTouch& touch, CScreenTouch& screen, CamerasDragModel& view);

    // Where it is drawn from now on. It ends when the finger leaves or a second one comes; until then the
    // view stays.
    Stream<DragEvent> Take();

private:
    void LetGo();

    CamerasDragModel* _view = nullptr;
    std::optional<Subject<DragEvent>> _drawn;
    Disposables _disposables;
};

}  // namespace Quarro
