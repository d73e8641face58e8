/*
 * Runs the jetpack's countdown: activation sets the duration for the boost's level and equips
 * Pelko, and `Tick` takes time off until none is left.
 */
#include "game/level/play/boosts/JetpackBoostController.h"

#include "game/level/BoostContextModel.h"
#include "game/player/PlayerModel.h"

#include <algorithm>

namespace Quarro {

void JetpackBoostController::ActivateInternal() {
    Context.Publish<JetpackEvent>();
    SetTimeLeft(static_cast<float>(Item->GetLevelSettings(Level).Duration()));
    const Held<ICharacterContext>& pelko = Player.CharacterContext.Value();
    // A duration of zero or a missing Pelko ends the boost before anything is equipped.
    if (!_isActive.Value() || !pelko) return Dispose();
    pelko->Jetpack.Set(this);
}

void JetpackBoostController::SetTimeLeft(float seconds) {
    _timeLeft.Set(std::max(seconds, 0.0f));
    _isActive.Set(_timeLeft.Value() > 0);
}

bool JetpackBoostController::Tick(float deltaTime) {
    // With 0.01 s left and a step of 0.02 s, the time becomes 0 and `Tick` returns false.
    SetTimeLeft(_timeLeft.Value() - deltaTime);
    if (!_isActive.Value()) Dispose();
    return _isActive.Value();
}

void JetpackBoostController::DisposeInternal() {
    SetTimeLeft(0);
    // Takes the jetpack off Pelko, unless another one has replaced it since.
    const Held<ICharacterContext>& pelko = Player.CharacterContext.Value();
    if (pelko && pelko->Jetpack.Value() == this) pelko->Jetpack.Set(nullptr);
}

}  // namespace Quarro
