#pragma once

#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Pelko flies where the stick points, as long as it points up and the jetpack lasts.
class CharacterJetpackState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Jetpack; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    Vector2 _velocity;
    Vector2 _acceleration;
};

}  // namespace Quarro
