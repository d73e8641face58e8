#include "game/editors/picking/HeldObjectMover.h"

#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/picking/WorldLongPressTimer.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/cameras/CamerasDragModel.h"

namespace Quarro {

void HeldObjectMover::Construct(WorldLongPressTimer& timer, CWorldTouch& touch, CScreenTouch& screen,
                                ObjectEditorModel& objects, CamerasDragModel& view) {
    _objects = &objects;
    _view = &view;
    timer.Success.Subscribe([this](const WorldTouch& held) { Begin(held.World); }).AddTo(_disposables);
    touch.BlendedDrag.Subscribe([this](const DragEvent& drag) { Drag(drag); }).AddTo(_disposables);
    touch.OnStopLongPress
        .Subscribe([this](const WorldTouch& left) {
            // Otherwise the finger has only begun to move.
            if (left.Phase == TouchPhaseEnum::PointerUp) End();
        })
        .AddTo(_disposables);
    // Two fingers change the view.
    screen.StartMultitouch.Subscribe([this] { End(); }).AddTo(_disposables);
}

void HeldObjectMover::Begin(Vector2 world) {
    _isHeld = true;
    _heldAt = world;
    _way.reset();
    _view->IsDraggable.Set(false);
}

void HeldObjectMover::Drag(const DragEvent& drag) {
    if (!_isHeld) return;
    if (drag.Phase == DragPhaseEnum::End) return End();
    const Ref<ConfigurableSceneObject> object = _objects->CurrentObject.Value();
    // Where several stand, the player is still asked which.
    if (!object) return;
    if (!_way) _way = object->Position().Value().XY() - _heldAt;
    _objects->MoveObject.Execute(drag.Cur + *_way);
}

void HeldObjectMover::End() {
    if (std::exchange(_isHeld, false)) _view->IsDraggable.Set(true);
}

}  // namespace Quarro
