#pragma once

#include "engine/flow/Disposables.h"
#include "game/input/touch/ScreenTouch.h"

#include <optional>

namespace Quarro {

class CamerasDragModel;
class CScreenTouch;
class CWorldTouch;
class ObjectEditorModel;
class WorldLongPressTimer;

// Who has held an object until it is in hand can draw it elsewhere without lifting the finger: the view
// stays. One for each editor's scene.
class HeldObjectMover {
public:
    void Construct(WorldLongPressTimer& timer, CWorldTouch& touch, CScreenTouch& screen,
                   ObjectEditorModel& objects, CamerasDragModel& view);

private:
    void Begin(Vector2 world);
    void Drag(const DragEvent& drag);
    void End();

    ObjectEditorModel* _objects = nullptr;
    CamerasDragModel* _view = nullptr;
    bool _isHeld = false;
    // Where the finger was when it took the object, and the way from there to the object's place.
    Vector2 _heldAt;
    std::optional<Vector2> _way;
    Disposables _disposables;
};

}  // namespace Quarro
