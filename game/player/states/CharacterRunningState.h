#pragma once

#include "game/player/states/CharacterBaseState.h"
#include "game/player/states/StuckProcessor.h"

namespace Quarro {

// Pelko runs. If he runs into earth while on firm ground, he digs into it.
class CharacterRunningState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Running; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    StuckProcessor _stuckProcessor;
};

}  // namespace Quarro
