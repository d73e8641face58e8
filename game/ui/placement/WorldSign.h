#pragma once

#include "engine/flow/Property.h"
#include "game/ui/placement/WorldPointFollower.h"

namespace Quarro {

// Words on something in the world. They stay on it and are as large as it is, however near the camera comes.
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
