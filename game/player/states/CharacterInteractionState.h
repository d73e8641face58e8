#pragma once

#include "game/content/zones/InteractiveZone.h"
#include "game/player/states/CharacterBaseState.h"

#include <cmath>

namespace Quarro {

// Pelko runs to the `TargetPoint` of an `InteractiveZone`, if it has one, and uses the zone. `StateEnum` is
// `Running` all the while.
class CharacterInteractionState final : public CharacterBaseState {
public:
    CharacterInteractionState(const CharacterPhysicsSettings& settings, InteractiveZone& zone)
        : CharacterBaseState(settings), _zone(zone) {}

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Running; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    void Begin();
    // Returns true once he is close enough to use the zone.
    bool Approach(float deltaTime);
    void UseZone();

    Ref<InteractiveZone> _zone;
    bool _hasBegun = false;
    bool _hasTarget = false;
    float _targetX = 0;
    // The distance to the target in the previous step, in cells.
    float _previousDistance = HUGE_VALF;
    // The game time at which he gives up trying to reach the target.
    double _giveUpTime = 0;
};

}  // namespace Quarro
