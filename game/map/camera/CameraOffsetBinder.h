#pragma once

#include "engine/graphics/VirtualCamera.h"
#include "game/Namespaces.h"

namespace Quarro {

class WorldCameraOffsetModel;

// Smoothly applies the offset of `WorldCameraOffsetModel` to the virtual camera on the same object, for
// instance to move the view aside while a window covers part of the screen.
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
