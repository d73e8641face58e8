#pragma once

#include "engine/base/EnumNames.h"
#include "game/economy/LevelRewardContainer.h"

namespace Quarro {

class DropState;

NAMED_ENUM(LevelResultEnum, None = 0, Exit = 1, Fail = 2, Success = 3)

// How an attempt at a level ended.
class LevelResult {
public:
    // `dropState` must outlive this.
    LevelResult(LevelResultEnum result, LevelRewardContainer reward, const Quarro::DropState& dropState,
                int previousStars, int currentStars);
    // Returns the result to use while no attempt has ended yet.
    static const std::shared_ptr<const LevelResult>& None();

    // Whether everything except gold was collected.
    bool ItemsCompleted() const;
    // Whether all gold was collected.
    bool CurrencyCompleted() const;

    const LevelResultEnum Result;
    // The reward for the attempt, with the gold doubled if a video was watched for that.
    LevelRewardContainer Reward;
    // The level's current state, not a copy: it is emptied when the player leaves or restarts the level.
    const Quarro::DropState& DropState;
    // The stars before this attempt, and now.
    const int PreviousStars;
    const int CurrentStars;
};

}  // namespace Quarro
