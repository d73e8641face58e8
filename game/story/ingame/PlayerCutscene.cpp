#include "game/story/ingame/PlayerCutscene.h"

#include <algorithm>

namespace Quarro {

PlayerCutscene::~PlayerCutscene() {
    // Control may still be taken: some cutscenes don't release it if Pelko is already gone when they stop.
    Player.Input.ControlBlockers.Remove(this);
}

void PlayerCutscene::TakePlayerControl() {
    if (!Player.Input.ControlBlockers.Contains(this)) Player.Input.ControlBlockers.Add(this);
}

void PlayerCutscene::ReleasePlayerControl() {
    if (std::ranges::find(Targets(), CutsceneTargetEnum::Player) == Targets().end()) return;
    Player.Input.ControlBlockers.Remove(this);
    if (const auto& character = Player.CharacterContext.Value())
        character->OverrideState.Set(PlayerStateEnum::None);
    ReleaseTarget(CutsceneTargetEnum::Player);
}

void PlayerCutscene::HoldPlayerStill() {
    const Held<IPhysicsContext>& physics = Player.PhysicsContext.Value();
    if (!physics) return;
    physics->ManualVelocityControl.Set({true, true});
    physics->TargetVelocityRelative.Set({});
    physics->IsKinematic.Set(true);
}

void PlayerCutscene::LetPlayerMove() {
    if (const auto& physics = Player.PhysicsContext.Value()) physics->IsKinematic.Set(false);
}

}  // namespace Quarro
