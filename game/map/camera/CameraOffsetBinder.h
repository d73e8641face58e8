#pragma once

#include "engine/graphics/VirtualCamera.h"
#include "game/Namespaces.h"

namespace Quarro {

class WorldCameraOffsetModel;

// Gently moves the view aside while a window covers part of the screen. Sits on the virtual camera.
class CameraOffsetBinder : public ComponentOf<CameraOffsetBinder> {
public:
    static void Describe(Description<CameraOffsetBinder>& fields);
    void Construct(WorldCameraOffsetModel& offset) { _offset = &offset; }

    // Seconds until the view has nearly moved there.
    float SmoothTime = 0.2f;

    void OnFrame() override;

private:
    const WorldCameraOffsetModel* _offset = nullptr;
    Vector2 _velocity;
};

}  // namespace Quarro
