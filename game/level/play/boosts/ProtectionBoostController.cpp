/*
 * Grants extra health to the current character, if there is a living one, and ends the boost once
 * that health falls.
 */
#include "game/level/play/boosts/ProtectionBoostController.h"

#include "game/level/BoostContextModel.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

void ProtectionBoostController::ActivateInternal() {
    Context.Publish<ShieldEvent>();
    const Held<ICharacterContext>& pelko = Player.CharacterContext.Value();
    if (!pelko || pelko->IsDead.Value()) return Dispose();
    Held<CHealth> health = pelko->Health;
    health->AddHealth.Execute();
    // With 4 health after the bonus, a drop to 3 ends the boost, while healing to 5 doesn't.
    health->Health
        .Subscribe([this, healthWithShield = health->Health.Value()](int newHealth) {
            if (newHealth < healthWithShield) Dispose();
        })
        .AddTo(UntilDisposed);
}

}  // namespace Quarro
