#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"

namespace Quarro {

class CamerasModel;

// Marks the place on a canvas where the middle of the world's picture shall be while it is shown. Only maps
// move aside for it.
class WorldCameraOffsetMarker : public ComponentOf<WorldCameraOffsetMarker> {
public:
    void Construct(WorldCameraOffsetModel* model, CamerasModel& cameras);
    Vector2 CalculateOffset() const;

    void OnEnabled() override;
    void OnDisabled() override { _offset.Dispose(); }

private:
    WorldCameraOffsetModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    Subscription _offset;
};

}  // namespace Quarro
