#pragma once

#include "game/level/decor/HeavyDecoration.h"
#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

// Where Pelko enters the level.
class StartObject : public ComponentOf<StartObject, GatewaySceneObject> {
public:
    static void Describe(Description<StartObject>& fields);

    // Stands on the ground beside it, and falls without that.
    Ref<HeavyDecoration> Sign;

    // Lets him in, each time he begins anew.
    void ShowPlayer(std::function<void()> onComplete = {});

    void LinkToTiles(const GetTile& getTile) override;
    void StartSimulation() override { _isPlayed = true; }

private:
    bool _isPlayed = false;
};

}  // namespace Quarro
