#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class PlayerModel;

// Makes the virtual camera on its object jump to Pelko when he is teleported.
class VirtualCameraPlayerTargetHelper : public ComponentOf<VirtualCameraPlayerTargetHelper> {
public:
    // Does nothing if `player` is null.
    void Construct(PlayerModel* player);
    void ResetTracking();
};

}  // namespace Quarro
