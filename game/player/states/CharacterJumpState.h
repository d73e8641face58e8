#pragma once

#include "game/player/states/InertiaProcessor.h"

#include <limits>
#include <optional>

namespace Quarro {

// Pelko jumps, and steers in the air.
class CharacterJumpState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Jumping; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    bool TryJumpAgain();

    float _timeSinceGround = std::numeric_limits<float>::max();
    std::optional<InertiaProcessor> _inertiaProcessor;
};

}  // namespace Quarro
