#pragma once

#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Pelko stands still, ready for any command.
class CharacterIdleState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Idle; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    // Returns true if the command leads to a different state.
    bool ProcessCommand(const Held<InputCommand>& command, bool wasOnGround);

    float _timeSinceGround = 0;
};

}  // namespace Quarro
