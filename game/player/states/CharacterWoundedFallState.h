#pragma once

#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Something has hurt Pelko and throws him off his feet. If that has killed him, he falls through everything.
class CharacterWoundedFallState final : public CharacterBaseState {
public:
    CharacterWoundedFallState(const CharacterPhysicsSettings& settings, bool isDeadly)
        : CharacterBaseState(settings), _isDeadly(isDeadly) {}

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::WoundedFall; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    bool _isDeadly;
    float _timeInState = 0;
};

}  // namespace Quarro
