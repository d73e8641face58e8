#pragma once

#include "game/level/decor/HeavyDecoration.h"
#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

// Where Pelko enters the level.
class StartObject : public ComponentOf<StartObject, GatewaySceneObject> {
public:
    static void Describe(Description<StartObject>& fields);

    // A sign that stands on the ground beside the start, and falls if that ground is gone.
    Ref<HeavyDecoration> Sign;

    // Lets Pelko in, at the first start and after each restart.
    void ShowPlayer(std::function<void()> onComplete = {});

    void LinkToTiles(const GetTile& getTile) override;
    void StartSimulation() override { _isSimulating = true; }

private:
    bool _isSimulating = false;
};

}  // namespace Quarro
