#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"

namespace Quarro {

class CamerasModel;

// While active, shifts the view of a map so that the camera's target appears at the marker's position on a
// canvas, rather than in the middle of the screen. The position is read once, on activation. Does nothing
// outside maps.
class WorldCameraOffsetMarker : public ComponentOf<WorldCameraOffsetMarker> {
public:
    void Construct(WorldCameraOffsetModel* model, CamerasModel& cameras);
    Vector2 CalculateOffset() const;

    void OnEnabled() override;
    void OnDisabled() override { _offsetOverride.Dispose(); }

private:
    WorldCameraOffsetModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    Subscription _offsetOverride;
};

}  // namespace Quarro
