#pragma once

#include "engine/flow/Command.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/level/rewards/DropState.h"

namespace Quarro {

// The collectables of the level being played. App-wide.
class DropModel {
public:
    // Empties `DropState`, which also forgets what was collected in this attempt.
    Command<> Reset;
    // Returns everything that was collected in this attempt. Completes at once.
    ReactiveOperation<Unit, LevelRewardContainer> Unpack;
    Quarro::DropState DropState;
};

}  // namespace Quarro
