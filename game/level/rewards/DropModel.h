#pragma once

#include "engine/flow/Command.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/level/rewards/DropState.h"

namespace Quarro {

// What can be picked up in the level being played. App-wide.
class DropModel {
public:
    // Empties `DropState`, and so forgets what was collected in this run.
    Command<> Reset;
    // Answers at once with everything that was collected in this run.
    ReactiveOperation<Unit, LevelRewardContainer> Unpack;
    Quarro::DropState DropState;
};

}  // namespace Quarro
