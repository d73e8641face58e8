#include "game/editors/picking/HeldObjectMover.h"

#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/picking/HeldFinger.h"
#include "game/editors/picking/WorldLongPressTimer.h"

namespace Quarro {

void HeldObjectMover::Construct(WorldLongPressTimer& timer, HeldFinger& finger, ObjectEditorModel& objects) {
    _objects = &objects;
    timer.Success
        .Subscribe([this, &finger](const WorldTouch& held) {
            _heldAt = held.World;
            _grabOffset.reset();
            _dragging = finger.Capture().Subscribe([this](const DragEvent& drag) { Drag(drag); });
        })
        .AddTo(_disposables);
}

void HeldObjectMover::Drag(const DragEvent& drag) {
    const Ref<ConfigurableSceneObject> object = _objects->CurrentObject.Value();
    // No object is picked up yet while the player is still choosing from several.
    if (!object) return;
    if (!_grabOffset) _grabOffset = object->Position().Value().XY() - _heldAt;
    _objects->MoveObject.Execute(drag.Cur + *_grabOffset);
}

}  // namespace Quarro
