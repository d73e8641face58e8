#include "game/player/states/StateProcessor.h"

#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

StateProcessor::StateProcessor(IStateFactory& factory, PlayerContext& character, PhysicsContext& physics,
                               ControllableInputModel& input)
    : _factory(factory), _character(character), _physics(physics), _input(input) {
    _character.Health->OnDamage
        .Subscribe([this] { SetState(_factory.GetWoundedFall(_character.IsDead.Value()), false); })
        .AddTo(_disposables);
    _input.IsControllable
        .Subscribe([this](bool isControllable) {
            _isActive = isControllable;
            if (!isControllable) {
                SetState(_factory.GetEmpty(), true);
            } else if (!_character.IsDead.Value()) {
                SetState(_factory.GetIdle(), false);
            }
        })
        .AddTo(_disposables);
}

void StateProcessor::Respawn(SceneObject& transform, const RespawnPlace& place) {
    _input.ControlBlockers.Clear();
    _isActive = true;
    SetState(_factory.GetRespawn(transform, place), true);
}

void StateProcessor::SetState(IStateFactory::State state, bool isImmediate) {
    if (!isImmediate) {
        _pending = std::move(state);
        return;
    }
    if (_current) _current->ExitState();
    Enter(std::move(state));
}

void StateProcessor::Destroy() {
    _disposables.Dispose();
    _isActive = false;
    SetState(_factory.GetDestroyed(), true);
}

void StateProcessor::FixedTick(float deltaTime) {
    if (!_isActive) return;
    if (IStateFactory::State next = _pending ? _pending : _current ? _current->NextState : nullptr)
        SetState(std::move(next), true);
    if (!_current) return;
    // Keep the state alive: its tick may replace `_current`, for instance by starting a cutscene.
    IStateFactory::State current = _current;
    if (!std::exchange(current->SkipTick, false)) current->FixedTick(deltaTime);
}

void StateProcessor::Enter(IStateFactory::State state) {
    _current = std::move(state);
    _pending = nullptr;
    _current->NextState = nullptr;
    _current->SetContext(_factory, _character, _physics, _input);
    // `EnterState` may already replace the state: a respawn can start a cutscene.
    IStateFactory::State entered = _current;
    entered->EnterState();
    if (_current == entered) _character.State.Set(entered);
}

}  // namespace Quarro
