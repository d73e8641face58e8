#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// How fast Pelko digs.
class DigSettings : public Corvane::SDK::Core::ScriptableSettingsModule<DigSettings> {
public:
    static void Describe(Description<DigSettings>& fields);

    // Tiles per second.
    float DigVelocity = 0.85f;
    // Seconds before the earth begins to go.
    float DigPreparationDelay = 0.25f;
    // The same when he has run against it: longer, so that he can still run or jump on if he meant to.
    float SidePreparationDelay = 0.45f;

    float DigTime() const { return 1 / DigVelocity; }
    float DelayedDigTime() const { return DigPreparationDelay + DigTime(); }
};

}  // namespace Quarro
