#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class PlayerModel;

// Makes the camera target on its object follow Pelko while he is alive.
class PlayerCameraTarget : public ComponentOf<PlayerCameraTarget> {
public:
    void Construct(PlayerModel& player);

    void OnFrame() override { MoveToPelko(); }

private:
    void MoveToPelko();

    PlayerModel* _player = nullptr;
};

}  // namespace Quarro
