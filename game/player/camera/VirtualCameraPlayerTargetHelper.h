#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Lets the virtual camera on its object jump along when Pelko is somewhere else at once.
class VirtualCameraPlayerTargetHelper : public ComponentOf<VirtualCameraPlayerTargetHelper> {
public:
    // There is none on maps.
    void Construct(PlayerModel* player);
    void ResetTracking();
};

}  // namespace Quarro
