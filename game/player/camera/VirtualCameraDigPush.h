#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/app/values/DirectionEnum.h"

#include <cmath>

namespace Quarro {

class PlayerModel;

// Lets the virtual camera on its object give a little as Pelko's paws break into a tile: it is drawn along,
// and comes back softly.
class VirtualCameraDigPush : public ComponentOf<VirtualCameraDigPush> {
public:
    static void Describe(Description<VirtualCameraDigPush>& fields);

    void Construct(PlayerModel& player);

    // How far, in cells, and how many seconds until it is there.
    float Way = 0.08f;
    float Seconds = 0.08f;

    void OnFrame() override;

private:
    void Begin(DirectionEnum direction);

    Vector2 _way;
    // In `Seconds`, since he began.
    float _time = HUGE_VALF;
};

}  // namespace Quarro
