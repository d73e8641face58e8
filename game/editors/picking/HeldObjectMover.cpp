#include "game/editors/picking/HeldObjectMover.h"

#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/picking/FingerCapture.h"
#include "game/editors/picking/WorldLongPressTimer.h"

namespace Quarro {

void HeldObjectMover::Construct(WorldLongPressTimer& timer, FingerCapture& fingerCapture,
                                ObjectEditorModel& objects) {
    _objects = &objects;
    timer.Success
        .Subscribe([this, &fingerCapture](const WorldTouch& press) {
            _grabPoint = press.World;
            _grabOffset.reset();
            _dragSubscription =
                fingerCapture.Capture().Subscribe([this](const DragEvent& drag) { Drag(drag); });
        })
        .AddTo(_disposables);
}

void HeldObjectMover::Drag(const DragEvent& drag) {
    const Ref<ConfigurableSceneObject> object = _objects->CurrentObject.Value();
    // Nothing has been picked up yet if the editor is still preparing the object, or if the player still has
    // to choose from several.
    if (!object) return;
    if (!_grabOffset) _grabOffset = object->Position().Value().XY() - _grabPoint;
    _objects->MoveObject.Execute(drag.Cur + *_grabOffset);
}

}  // namespace Quarro
