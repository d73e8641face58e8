#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Keeps the virtual camera on its object at the height of the floor on which Pelko stands: a hop moves him,
// not the world. Only when he stands on another floor does it go there, calmly. Thrown up higher than by a
// hop he takes it along, and when he falls deeper, or flies, it is with him at once.
class VirtualCameraFloor : public ComponentOf<VirtualCameraFloor> {
public:
    static void Describe(Description<VirtualCameraFloor>& fields);

    void Construct(PlayerModel& player);

    // How far he may leave his floor, in cells.
    float Below = 1.3f;
    float Above = 1.7f;
    // Seconds to another floor, and to him while it is with him.
    float CalmSeconds = 0.35f;
    float QuickSeconds = 0.1f;

    void OnStarted() override;
    void OnFrame() override;

private:
    void LookForFloor(float height, float seconds);
    void Reset();

    PlayerModel* _player = nullptr;
    // Of the camera, from the middle of its picture to who stands there.
    float _offset = 0;
    float _floor = 0;
    float _standingSeconds = 0;
    // He falls deeper or flies.
    bool _isAway = false;
    float _height = 0;
    float _velocity = 0;
};

}  // namespace Quarro
