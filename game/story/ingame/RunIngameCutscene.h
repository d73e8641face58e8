#pragma once

#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/ingame/PlayerCutscene.h"

namespace Quarro {

// Pelko goes straight to a point, whatever is in the way. Zones with `IsAutoPlay` still work as he passes.
class RunIngameCutscene : public PlayerCutscene {
public:
    // `fullRunSpeed` is in cells per second.
    RunIngameCutscene(const RunConfig& config, float fullRunSpeed, PlayerModel& player);

private:
    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;
    void UseAutoPlayZone();

    RunConfig _config;
    float _fullRunSpeed;
};

}  // namespace Quarro
