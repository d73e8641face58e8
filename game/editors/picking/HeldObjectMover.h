#pragma once

#include "engine/flow/Disposables.h"
#include "game/input/touch/ScreenTouch.h"

#include <optional>

namespace Quarro {

class FingerCapture;
class ObjectEditorModel;
class WorldLongPressTimer;

// Lets the finger that picks up an object drag the object at once, without being lifted first. One per editor
// scene.
class HeldObjectMover {
public:
    void Construct(WorldLongPressTimer& timer, FingerCapture& fingerCapture, ObjectEditorModel& objects);

private:
    void Drag(const DragEvent& drag);

    ObjectEditorModel* _objects = nullptr;
    // Where the finger picked up the object, in the world.
    Vector2 _grabPoint;
    // From `_grabPoint` to the object's position.
    std::optional<Vector2> _grabOffset;
    Subscription _dragSubscription;
    Disposables _disposables;
};

}  // namespace Quarro
