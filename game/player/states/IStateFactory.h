#pragma once

#include "engine/base/Vector2.h"
#include "engine/scene/Ref.h"
#include "game/app/values/DirectionEnum.h"

#include <memory>

namespace Engine {
class SceneObject;
}

namespace Quarro {

class CharacterBaseState;
class CTile;
class InteractiveZone;
struct RespawnPlace;

// Creates Pelko's states, so that one can lead to another without knowing its class.
class IStateFactory {
public:
    using State = std::shared_ptr<CharacterBaseState>;
    virtual ~IStateFactory() = default;

    virtual State GetRespawn(SceneObject& transform, const RespawnPlace& place) = 0;
    virtual State GetDead() = 0;
    virtual State GetDestroyed() = 0;
    // `skipDelay`: he has just dug another tile, and needs no preparation for this one.
    virtual State GetDig(CTile& tile, DirectionEnum direction, bool skipDelay) = 0;
    // `wasOnGround`: he has just run off an edge, and can still jump for a moment.
    // `fliesOn`: he flies on sideways until he hits a wall or the player presses left or right.
    // `sideTapSecondsLeft`: for this many seconds, a short tap doesn't end that flight, but sets its
    // direction. `InertiaProcessor` has the details.
    virtual State GetFalling(bool wasOnGround, bool fliesOn, float sideTapSecondsLeft) = 0;
    virtual State GetIdle() = 0;
    virtual State GetRunning() = 0;
    virtual State GetJump() = 0;
    virtual State GetJetpack() = 0;
    virtual State GetSideJump(DirectionEnum direction) = 0;
    virtual State GetWoundedFall(bool isDeadly) = 0;
    virtual State GetInteractionState(InteractiveZone& zone) = 0;
    virtual State GetEmpty() = 0;
};

}  // namespace Quarro
