#include "game/player/states/PlayerStateFactory.h"

#include "game/player/states/CharacterDigState.h"
#include "game/player/states/CharacterFallingState.h"
#include "game/player/states/CharacterIdleState.h"
#include "game/player/states/CharacterInteractionState.h"
#include "game/player/states/CharacterJetpackState.h"
#include "game/player/states/CharacterJumpState.h"
#include "game/player/states/CharacterPassiveStates.h"
#include "game/player/states/CharacterRunningState.h"
#include "game/player/states/CharacterSideJumpState.h"
#include "game/player/states/CharacterWoundedFallState.h"

namespace Quarro {

using State = IStateFactory::State;

PlayerStateFactory::PlayerStateFactory(const CharacterPhysicsSettings& settings)
    : _settings(settings),
      _destroyed(std::make_shared<CharacterDestroyedState>(settings)),
      _empty(std::make_shared<EmptyState>(settings)) {}

State PlayerStateFactory::GetRespawn(SceneObject& transform, const RespawnPlace& place) {
    return std::make_shared<CharacterRespawnState>(_settings, transform, place);
}
State PlayerStateFactory::GetDead() { return std::make_shared<CharacterDeadState>(_settings); }
State PlayerStateFactory::GetDig(CTile& tile, DirectionEnum direction, bool skipDelay) {
    return std::make_shared<CharacterDigState>(_settings, tile, direction, skipDelay);
}
State PlayerStateFactory::GetFalling(bool wasOnGround, bool fliesOn, float sideTapSecondsLeft) {
    return std::make_shared<CharacterFallingState>(_settings, wasOnGround, fliesOn, sideTapSecondsLeft);
}
State PlayerStateFactory::GetIdle() { return std::make_shared<CharacterIdleState>(_settings); }
State PlayerStateFactory::GetRunning() { return std::make_shared<CharacterRunningState>(_settings); }
State PlayerStateFactory::GetJump() { return std::make_shared<CharacterJumpState>(_settings); }
State PlayerStateFactory::GetJetpack() { return std::make_shared<CharacterJetpackState>(_settings); }
State PlayerStateFactory::GetSideJump(DirectionEnum direction) {
    return std::make_shared<CharacterSideJumpState>(_settings, direction);
}
State PlayerStateFactory::GetWoundedFall(bool isDeadly) {
    return std::make_shared<CharacterWoundedFallState>(_settings, isDeadly);
}
State PlayerStateFactory::GetInteractionState(InteractiveZone& zone) {
    return std::make_shared<CharacterInteractionState>(_settings, zone);
}

}  // namespace Quarro
