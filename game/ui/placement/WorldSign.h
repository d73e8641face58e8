#pragma once

#include "engine/flow/Property.h"
#include "game/ui/placement/WorldPointFollower.h"

namespace Quarro {

// Text at a fixed point in the world. It grows and shrinks with the world when the camera zooms.
class WorldSign : public ComponentOf<WorldSign, WorldPointFollower> {
public:
    static void Describe(Description<WorldSign>& fields);
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    void OnStarted() override;

private:
    Property<Vector2> _worldPoint;
    CamerasModel* _cameras = nullptr;
};

}  // namespace Quarro
