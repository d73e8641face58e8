#pragma once

#include "game/player/states/CharacterBaseState.h"
#include "game/player/states/StuckProcessor.h"

namespace Quarro {

// Pelko runs, and digs into any earth he runs into.
class CharacterRunningState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Running; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    StuckProcessor _stuck;
};

}  // namespace Quarro
