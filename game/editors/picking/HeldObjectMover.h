#pragma once

#include "engine/flow/Disposables.h"
#include "game/input/touch/ScreenTouch.h"

#include <optional>

namespace Quarro {

class HeldFinger;
class ObjectEditorModel;
class WorldLongPressTimer;

// Who has held an object until it is in hand can draw it elsewhere without lifting the finger. One for each
// editor's scene.
class HeldObjectMover {
public:
    void Construct(WorldLongPressTimer& timer, HeldFinger& finger, ObjectEditorModel& objects);

private:
    void Drag(const DragEvent& drag);

    ObjectEditorModel* _objects = nullptr;
    // Where the finger was when it took the object, and the way from there to the object's place.
    Vector2 _heldAt;
    std::optional<Vector2> _way;
    Subscription _dragging;
    Disposables _disposables;
};

}  // namespace Quarro
