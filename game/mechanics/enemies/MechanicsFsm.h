#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

// Base of all states, whatever kind of enemy they are for.
class IMechanicsState {
public:
    virtual ~IMechanicsState() = default;
};

// Base of the states of one kind of enemy. A state reads what the enemy senses from `IOModel` and writes back
// what he should do; it never touches his body or his view. `TFactory` makes the states that it can change
// to, and `TSettings` holds numbers such as his speed.
template <class TFactory, class TIOModel, class TSettings>
class MechanicsStateBase : public IMechanicsState {
public:
    MechanicsStateBase(TIOModel& ioModel, const TSettings& settings, TFactory& factory)
        : IOModel(ioModel), Settings(settings), Factory(factory) {}

    // Set this to change to a different state after the current step.
    std::shared_ptr<MechanicsStateBase> NextState;

    virtual void EnterState() = 0;
    virtual void FixedTick(float deltaTime) = 0;

protected:
    TIOModel& IOModel;
    const TSettings Settings;
    TFactory& Factory;
};

// Makes the states of one kind of enemy, a new one on every call. Derive as `class FrogStateFactory : public
// MechanicsStateFactory<FrogStateFactory, FrogIOModel, FrogSettings>`, with a `Get` method for each state.
template <class TFactory, class TIOModel, class TSettings>
class MechanicsStateFactory {
public:
    using State = std::shared_ptr<MechanicsStateBase<TFactory, TIOModel, TSettings>>;
    virtual ~MechanicsStateFactory() = default;

    void Initialize(TIOModel& ioModel, const TSettings& settings) {
        _ioModel = &ioModel;
        _settings = settings;
    }
    // The state he starts in.
    virtual State GetDefault() = 0;

protected:
    template <class T, class... Arguments>
    State Make(const Arguments&... arguments) {
        return std::make_shared<T>(*_ioModel, _settings, static_cast<TFactory&>(*this), arguments...);
    }

private:
    TIOModel* _ioModel = nullptr;
    TSettings _settings;
};

// Runs an enemy's states. His component calls `Tick` in each fixed step while he is alive.
template <class TFactory, class TIOModel, class TSettings>
class MechanicsFsm {
public:
    using State = typename MechanicsStateFactory<TFactory, TIOModel, TSettings>::State;

    MechanicsFsm(TIOModel& ioModel, const TSettings& settings) {
        _factory.Initialize(ioModel, settings);
        Enter(_factory.GetDefault());
    }

    ReadOnlyProperty<State> CurrState() const { return _currState; }

    void Tick(float deltaTime) {
        const State current = _currState.Value();
        current->FixedTick(deltaTime);
        if (current->NextState) Enter(std::move(current->NextState));
    }

private:
    void Enter(State state) {
        _currState.Set(state);
        state->EnterState();
    }

    TFactory _factory;
    Property<State> _currState;
};

}  // namespace Quarro
