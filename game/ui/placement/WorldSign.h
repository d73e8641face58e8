#pragma once

#include "engine/flow/Property.h"
#include "game/ui/placement/WorldPointFollower.h"

namespace Quarro {

// Text on something in the world. It stays in place and scales with the world, however near the camera comes.
class WorldSign : public ComponentOf<WorldSign, WorldPointFollower> {
public:
    static void Describe(Description<WorldSign>& fields);
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    void OnStarted() override;

private:
    Property<Vector2> _place;
    CamerasModel* _cameras = nullptr;
};

}  // namespace Quarro
