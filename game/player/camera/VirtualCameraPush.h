#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <cmath>

namespace Quarro {

class PlayerModel;

// Lets the virtual camera on its object give a little as Pelko's paws break into a tile, or as he lands: it
// is drawn along, and comes back softly.
class VirtualCameraPush : public ComponentOf<VirtualCameraPush> {
public:
    static void Describe(Description<VirtualCameraPush>& fields);

    void Construct(PlayerModel& player);

    // How far, in cells, and how many seconds until it is there.
    float Way = 0.08f;
    // For each cell that he has fallen. Small hops don't count.
    float FallWay = 0.03f;
    float Seconds = 0.08f;

    void OnFrame() override;

private:
    void Begin(Vector2 way);

    Vector2 _way;
    // In `Seconds`, since he began.
    float _time = HUGE_VALF;
};

}  // namespace Quarro
