#pragma once

#include "game/mechanics/enemies/MechanicsFsm.h"

namespace Quarro {

struct BotSettings {
    // In cells per second.
    float Velocity = 0;
};

template <class TIOModel, class TRunState, class TFallState>
class BotStateFactory
    : public MechanicsStateFactory<BotStateFactory<TIOModel, TRunState, TFallState>, TIOModel, BotSettings> {
public:
    using State = typename MechanicsStateFactory<BotStateFactory<TIOModel, TRunState, TFallState>, TIOModel,
                                                 BotSettings>::State;

    State GetDefault() override { return GetRun(); }
    State GetRun() { return this->template Make<TRunState>(); }
    State GetFall() { return this->template Make<TFallState>(); }
};

// The states of an enemy who moves along the ground, and falls where there is none. `TRunState` and
// `TFallState` derive from `Base`.
template <class TIOModel, class TRunState, class TFallState>
struct BotStates {
    using Factory = BotStateFactory<TIOModel, TRunState, TFallState>;
    using Base = MechanicsStateBase<Factory, TIOModel, BotSettings>;
    using Fsm = MechanicsFsm<Factory, TIOModel, BotSettings>;
};

}  // namespace Quarro
