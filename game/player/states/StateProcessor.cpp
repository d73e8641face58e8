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
        _pendingState = std::move(state);
        return;
    }
    if (_currentState) _currentState->ExitState();
    Enter(std::move(state));
}

void StateProcessor::Destroy() {
    _disposables.Dispose();
    _isActive = false;
    SetState(_factory.GetDestroyed(), true);
}

void StateProcessor::FixedTick(float deltaTime) {
    if (!_isActive) return;
    if (IStateFactory::State nextState = _pendingState   ? _pendingState
                                         : _currentState ? _currentState->NextState
                                                         : nullptr)
        SetState(std::move(nextState), true);
    if (!_currentState) return;
    // Keep the state alive: its tick may replace `_currentState`, for instance by starting a cutscene.
    IStateFactory::State current = _currentState;
    if (!std::exchange(current->SkipTick, false)) current->FixedTick(deltaTime);
}

void StateProcessor::Enter(IStateFactory::State state) {
    _currentState = std::move(state);
    _pendingState = nullptr;
    _currentState->NextState = nullptr;
    _currentState->SetContext(_factory, _character, _physics, _input);
    // `EnterState` may already replace the state: a respawn can start a cutscene.
    IStateFactory::State enteredState = _currentState;
    enteredState->EnterState();
    if (_currentState == enteredState) _character.State.Set(enteredState);
}

}  // namespace Quarro
