#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Holds this object's `VirtualCamera` at the height of the floor that Pelko stands on, so that the view
// doesn't bob when he hops. The camera moves to a new floor slowly, rises with him if he is thrown higher
// than a hop, and quickly catches up with him when he falls far or flies.
class VirtualCameraFloorTracker : public ComponentOf<VirtualCameraFloorTracker> {
public:
    static void Describe(Description<VirtualCameraFloorTracker>& fields);

    void Construct(PlayerModel& player);

    // How many cells below and above his floor he may be before the camera follows him.
    float MaxCellsBelow = 1.3f;
    float MaxCellsAbove = 1.7f;
    // Roughly how many seconds it takes to reach a different floor.
    float FloorChangeSeconds = 0.35f;
    // Roughly how many seconds it takes to catch up with him when he falls far or flies.
    float CatchUpSeconds = 0.1f;

    void OnStarted() override;
    void OnFrame() override;

private:
    void UpdateFloor(float height, float seconds);
    void Reset();

    PlayerModel* _player = nullptr;
    // The camera's own `Offset.Y`, as it was at the start.
    float _offset = 0;
    float _floor = 0;
    float _standingSeconds = 0;
    // True once he has fallen further than `MaxCellsBelow` or has started to fly, until he stands or digs.
    bool _followsPelko = false;
    float _cameraHeight = 0;
    float _cameraVelocity = 0;
};

}  // namespace Quarro
