#pragma once

#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

// Where Pelko enters the level.
class StartObject : public ComponentOf<StartObject, GatewaySceneObject> {
public:
    // Lets him in, each time he begins anew.
    void ShowPlayer(std::function<void()> onComplete = {});
};

}  // namespace Quarro
