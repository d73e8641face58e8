#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

// Something that an enemy does for a while, for those who only want to know what it is.
class IMechanicsState {
public:
    virtual ~IMechanicsState() = default;
};

// Base of one enemy's states. They read what he senses from his IO model and say there what he should do; his
// body and his view are none of their business. `TFactory` makes the states that follow, `TSettings` holds
// his numbers.
template <class TFactory, class TIOModel, class TSettings>
class MechanicsStateBase : public IMechanicsState {
public:
    MechanicsStateBase(TIOModel& ioModel, const TSettings& settings, TFactory& factory)
        : IOModel(ioModel), Settings(settings), Factory(factory) {}

    // What he does from the next step on.
    std::shared_ptr<MechanicsStateBase> NextState;

    virtual void EnterState() = 0;
    virtual void FixedTick(float deltaTime) = 0;

protected:
    TIOModel& IOModel;
    const TSettings Settings;
    TFactory& Factory;
};

// Derive as `class FrogStateFactory : public MechanicsStateFactory<FrogStateFactory, FrogIOModel,
// FrogSettings>`, with a `Get` method for each state. Every call makes a new one.
template <class TFactory, class TIOModel, class TSettings>
class MechanicsStateFactory {
public:
    using State = std::shared_ptr<MechanicsStateBase<TFactory, TIOModel, TSettings>>;
    virtual ~MechanicsStateFactory() = default;

    void Initialize(TIOModel& ioModel, const TSettings& settings) {
        _ioModel = &ioModel;
        _settings = settings;
    }
    // With which he begins.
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

// Takes an enemy from state to state. His owner calls `Tick` in each fixed step of his life.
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
