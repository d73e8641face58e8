#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <cmath>

namespace Quarro {

class PlayerModel;

// Gives the virtual camera on its object a little push when Pelko's paws break into a tile, or when he lands:
// it moves along with him, and comes back softly.
class VirtualCameraPush : public ComponentOf<VirtualCameraPush> {
public:
    static void Describe(Description<VirtualCameraPush>& fields);

    void Construct(PlayerModel& player);

    // How far a dig pushes it, in cells. It gets there after `Seconds`.
    float DigPush = 0.08f;
    // The same for each cell that he has fallen. Small hops don't count.
    float FallPush = 0.03f;
    float Seconds = 0.08f;

    void OnFrame() override;

private:
    void Begin(Vector2 push);

    Vector2 _push;
    // Since the push began, in units of `Seconds`.
    float _time = HUGE_VALF;
};

}  // namespace Quarro
