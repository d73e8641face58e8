#include "game/player/states/CharacterPassiveStates.h"

#include "engine/base/Log.h"

namespace Quarro {

void CharacterDeadState::EnterState() {
    Physics->AreCollisionsEnabled.Set(false);
    Physics->ManualVelocityControl.Set({});
    Physics->IsKinematic.Set(false);
    Character->CharacterEvent.Next(DeathEvent::Cached());
    Log::Warning("Sry, i failed... khrrr...");
}

void CharacterRespawnState::EnterState() {
    Character->Health->Renew.Execute();
    // Stop him: he may have been falling.
    Physics->ManualVelocityControl.Set({});
    Physics->ApplyVelocity.Execute({});
    _transform.SetPosition({_place.Position.X, _place.Position.Y, 0});
    Character->OnTeleport.Next();
    NextState = Factory->GetIdle();
    if (_place.ShowPlayer) _place.ShowPlayer();
}

}  // namespace Quarro
