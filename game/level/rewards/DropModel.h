#pragma once

#include "engine/flow/Command.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/level/rewards/DropState.h"

namespace Quarro {

// What can be picked up in the level that is played. App-wide.
class DropModel {
public:
    // Forgets what was collected in this play.
    Command<> Reset;
    // Answers at once with all that was.
    ReactiveOperation<Unit, LevelRewardContainer> Unpack;
    Quarro::DropState DropState;
};

}  // namespace Quarro
