/*
 * Carries out the dynamite boost: activation spawns the stick beside Pelko and passes it his
 * direction and velocity, and disposal destroys the stick if it still exists.
 */
#include "game/level/play/boosts/DynamiteBoostController.h"

#include "game/app/log/Log.h"
#include "game/level/BoostContextModel.h"
#include "game/level/play/boosts/DynamiteBoostObject.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

void DynamiteBoostController::ActivateInternal() {
    Corvane::SDK::Core::Log::Info("Dynamite boost used");
    // Published before spawning, so listeners hear of the boost even if `Spawn` returns null.
    Context.Publish<DynamiteEvent>();
    auto* dynamite = BoostObject::Spawn<DynamiteBoostObject>(Item->Dynamite, Player);
    if (!dynamite) return;
    _dynamite = dynamite->Object();
    dynamite->PlaceBeside(Player, Item->Offset);
    dynamite->Configure(ToVector2(Player.CharacterContext.Value()->LookDirection.Value()).X,
                        Player.PhysicsContext.Value()->MeasuredVelocityAbsolute.Value(), *Item, Context);
}

void DynamiteBoostController::DisposeInternal() {
    if (_dynamite) _dynamite->Destroy();
}

}  // namespace Quarro
