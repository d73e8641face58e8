#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <cmath>

namespace Quarro {

class PlayerModel;

// Gives the virtual camera on its object a little push when Pelko's paws break into a tile, or when he lands:
// the camera moves the same way as he does, then returns softly.
class VirtualCameraPush : public ComponentOf<VirtualCameraPush> {
public:
    static void Describe(Description<VirtualCameraPush>& fields);

    void Construct(PlayerModel& player);

    // How far a dig pushes the camera, in cells.
    float DigPush = 0.08f;
    // How far a landing pushes the camera for each cell that he fell, in cells. Small hops don't push it, and
    // falls of more than 5 cells push it no further than a fall of 5.
    float PushPerCellFallen = 0.03f;
    // Seconds until the push is at its strongest. Then the camera returns.
    float SecondsToPeak = 0.08f;

    void OnFrame() override;

private:
    void Begin(Vector2 push);

    Vector2 _push;
    // 0 when the push begins, 1 when it is at its strongest.
    float _progress = HUGE_VALF;
};

}  // namespace Quarro
