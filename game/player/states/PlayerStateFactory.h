#pragma once

#include "game/player/states/IStateFactory.h"

namespace Quarro {

struct CharacterPhysicsSettings;

class PlayerStateFactory final : public IStateFactory {
public:
    explicit PlayerStateFactory(const CharacterPhysicsSettings& settings);

    State GetRespawn(SceneObject& transform, const RespawnPlace& place) override;
    State GetDead() override;
    State GetDestroyed() override { return _destroyed; }
    State GetDig(CTile& tile, DirectionEnum direction, bool skipDelay) override;
    State GetFalling(bool wasOnGround, bool fliesOn, float sideTapSecondsLeft) override;
    State GetIdle() override;
    State GetRunning() override;
    State GetJump() override;
    State GetJetpack() override;
    State GetSideJump(DirectionEnum direction) override;
    State GetWoundedFall(bool isDeadly) override;
    State GetInteractionState(InteractiveZone& zone) override;
    State GetEmpty() override { return _empty; }

private:
    const CharacterPhysicsSettings& _settings;
    State _destroyed;
    State _empty;
};

}  // namespace Quarro
