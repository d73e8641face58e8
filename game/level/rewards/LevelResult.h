#pragma once

#include "engine/base/EnumNames.h"
#include "game/economy/LevelRewardContainer.h"

namespace Quarro {

class DropState;

NAMED_ENUM(LevelResultEnum, None = 0, Exit = 1, Fail = 2, Success = 3)

// How a play of a level has ended.
class LevelResult {
public:
    // The drops must live longer.
    LevelResult(LevelResultEnum result, LevelRewardContainer reward, const Quarro::DropState& dropState,
                int previousStars, int currentStars);
    // Nothing has ended yet.
    static const std::shared_ptr<const LevelResult>& None();

    // Of all that is no currency; all gold.
    bool ItemsCompleted() const;
    bool CurrencyCompleted() const;

    const LevelResultEnum Result;
    // What was earned, once more where a video doubles it.
    LevelRewardContainer Reward;
    const Quarro::DropState& DropState;
    // Before this play, and now.
    const int PreviousStars;
    const int CurrentStars;
};

}  // namespace Quarro
