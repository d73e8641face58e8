#pragma once

#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// A jump to one side that Pelko can't steer. Nothing starts it at present.
class CharacterSideJumpState final : public CharacterBaseState {
public:
    CharacterSideJumpState(const CharacterPhysicsSettings& settings, DirectionEnum direction)
        : CharacterBaseState(settings), _side(ToSideMoveDirection(direction)) {}

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::SideJumping; }
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    DirectionEnum _side;
};

}  // namespace Quarro
