#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// How fast Pelko digs.
class DigSettings : public Corvane::SDK::Core::ScriptableSettingsModule<DigSettings> {
public:
    static void Describe(Description<DigSettings>& fields);

    // Tiles per second, not counting the delays below.
    float DigVelocity = 0.85f;
    // Seconds before a tile below Pelko starts to break.
    float DigPreparationDelay = 0.25f;
    // Seconds before a tile that he has run into starts to break: enough for him to stop or jump instead.
    float SidePreparationDelay = 0.45f;

    float DigTime() const { return 1 / DigVelocity; }
    float DelayedDigTime() const { return DigPreparationDelay + DigTime(); }
};

}  // namespace Quarro
