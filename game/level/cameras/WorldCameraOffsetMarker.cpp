#include "game/level/cameras/WorldCameraOffsetMarker.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(WorldCameraOffsetMarker);

void WorldCameraOffsetMarker::Construct(WorldCameraOffsetModel* model, CamerasModel& cameras) {
    _model = model;
    _cameras = &cameras;
}

Vector2 WorldCameraOffsetMarker::CalculateOffset() const {
    return _cameras->ViewportToWorld({0.5f, 0.5f}) - _cameras->UiToWorld(Object().Position().XY());
}

void WorldCameraOffsetMarker::OnEnabled() {
    _offsetOverride.Dispose();
    if (_model) _offsetOverride = _model->OverrideOffset(CalculateOffset());
}

}  // namespace Quarro
