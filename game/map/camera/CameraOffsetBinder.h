#pragma once

#include "engine/graphics/VirtualCamera.h"
#include "game/Namespaces.h"

namespace Quarro {

class WorldCameraOffsetModel;

// Smoothly moves the view aside while a window covers part of the screen. Belongs on the virtual camera's
// object.
class CameraOffsetBinder : public ComponentOf<CameraOffsetBinder> {
public:
    static void Describe(Description<CameraOffsetBinder>& fields);
    void Construct(WorldCameraOffsetModel& offset) { _offset = &offset; }

    // Roughly how many seconds the move takes.
    float SmoothTime = 0.2f;

    void OnFrame() override;

private:
    const WorldCameraOffsetModel* _offset = nullptr;
    Vector2 _velocity;
};

}  // namespace Quarro
