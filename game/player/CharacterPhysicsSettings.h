/*
 * Holds the numbers and curves that shape Pelko's movement, filled from an asset through
 * `Describe`. The values here are only defaults.
 */
#pragma once

#include "engine/animation/Curve.h"
#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/LayerMask.h"
#include "game/level/bodies/AccelerationSettings.h"
#include "game/level/tiles/DigSettings.h"

#include <memory>

namespace Quarro {

// How Pelko moves. An asset: `assets/player/settings/Physics.json` explains each value.
struct CharacterPhysicsSettings {
    static void Describe(Description<CharacterPhysicsSettings>& fields);

    float Mass = 2.5f;
    float RunVelocity = 1.5f;
    float CoyoteJumpTime = 0.1f;
    float JumpInitialHoldTime = 0.2f;
    float JumpInitialSwipeTime = 0.2f;
    // The field has the same name as its type, so the type needs its namespace in front.
    std::shared_ptr<const Quarro::DigSettings> DigSettings;
    std::shared_ptr<const Quarro::AccelerationSettings> AccelerationSettings;
    Vector2 WoundedJumpVelocity;
    Vector2 SideJumpVelocity;
    float JumpVelocity = 0;
    Curve HorizontalJumpCurve;
    // By default this lies below the exit value, which leaves a gap between the two thresholds,
    // from -0.05 to -0.02.
    float EnterFallStateVelocity = -0.05f;
    float ExitFallStateVelocity = -0.02f;
    LayerMask ScannerMask;
    int CharacterLayer = 0;
};

}  // namespace Quarro
