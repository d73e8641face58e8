#pragma once

#include "game/player/PlayerModel.h"
#include "game/player/states/CharacterBaseState.h"

// States in which Pelko does nothing by himself.
namespace Quarro {

class CharacterDeadState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Dead; }
    void EnterState() override;
    void FixedTick(float) override {}
};

// Puts Pelko at his `RespawnPlace`, unhurt. He can move in the next step, unless a cutscene brings him in.
class CharacterRespawnState final : public CharacterBaseState {
public:
    CharacterRespawnState(const CharacterPhysicsSettings& settings, SceneObject& transform,
                          const RespawnPlace& place)
        : CharacterBaseState(settings), _transform(transform), _place(place) {}

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Respawn; }
    void EnterState() override;
    void FixedTick(float) override {}

private:
    SceneObject& _transform;
    RespawnPlace _place;
};

class CharacterDestroyedState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Destroyed; }
    void EnterState() override {}
    void FixedTick(float) override {}
};

// Something else controls Pelko, such as a cutscene.
class EmptyState final : public CharacterBaseState {
public:
    using CharacterBaseState::CharacterBaseState;

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::None; }
    void EnterState() override { Physics->TargetVelocityRelative.Set({}); }
    void FixedTick(float) override {}
};

}  // namespace Quarro
