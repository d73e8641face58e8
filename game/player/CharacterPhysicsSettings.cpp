/*
 * Connects the settings to their asset by listing each field with the name it has there. A new
 * field also needs an entry in this list, or the asset can't set it.
 */
#include "game/player/CharacterPhysicsSettings.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(CharacterPhysicsSettings, "player/settings/Physics");

void CharacterPhysicsSettings::Describe(Description<CharacterPhysicsSettings>& fields) {
    // The names must match the keys in the asset, so renaming one means changing both. `Require`
    // is used for the two nested settings, which are null by default, while the fields listed with
    // `Add` are plain values.
    fields.Add("Mass", &CharacterPhysicsSettings::Mass)
        .Add("RunVelocity", &CharacterPhysicsSettings::RunVelocity)
        .Add("CoyoteJumpTime", &CharacterPhysicsSettings::CoyoteJumpTime)
        .Add("JumpInitialHoldTime", &CharacterPhysicsSettings::JumpInitialHoldTime)
        .Add("JumpInitialSwipeTime", &CharacterPhysicsSettings::JumpInitialSwipeTime)
        .Require("DigSettings", &CharacterPhysicsSettings::DigSettings)
        .Require("AccelerationSettings", &CharacterPhysicsSettings::AccelerationSettings)
        .Add("WoundedJumpVelocity", &CharacterPhysicsSettings::WoundedJumpVelocity)
        .Add("SideJumpVelocity", &CharacterPhysicsSettings::SideJumpVelocity)
        .Add("JumpVelocity", &CharacterPhysicsSettings::JumpVelocity)
        .Add("HorizontalJumpCurve", &CharacterPhysicsSettings::HorizontalJumpCurve)
        .Add("EnterFallStateVelocity", &CharacterPhysicsSettings::EnterFallStateVelocity)
        .Add("ExitFallStateVelocity", &CharacterPhysicsSettings::ExitFallStateVelocity)
        .Add("ScannerMask", &CharacterPhysicsSettings::ScannerMask)
        .Add("CharacterLayer", &CharacterPhysicsSettings::CharacterLayer);
}

}  // namespace Quarro
