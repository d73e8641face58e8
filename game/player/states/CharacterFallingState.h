#pragma once

#include "game/level/bodies/ImpactProcessor.h"
#include "game/player/states/InertiaProcessor.h"

#include <optional>

namespace Quarro {

// Pelko falls, and may hurt himself when he lands. Just after running off an edge he can still jump, as
// players press a little late.
class CharacterFallingState final : public CharacterBaseState {
public:
    CharacterFallingState(const CharacterPhysicsSettings& settings, bool wasOnGround, bool fliesOn,
                          float sideTapSecondsLeft)
        : CharacterBaseState(settings),
          _wasOnGround(wasOnGround),
          _fliesOn(fliesOn),
          _sideTapSecondsLeft(sideTapSecondsLeft) {}

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Falling; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    void Land(float height);

    bool _wasOnGround;
    bool _fliesOn;
    float _sideTapSecondsLeft;
    float _timeInState = 0;
    // Stores his velocities in the last three steps, since the ground may already have stopped him in the
    // current one.
    ImpactProcessor _impactProcessor{3};
    std::optional<InertiaProcessor> _inertiaProcessor;
};

}  // namespace Quarro
