/*
 * Records how an attempt ended and answers the completion questions through the drop state that it
 * refers to, so the answers change with that state.
 */
#include "game/level/rewards/LevelResult.h"

#include "game/level/rewards/DropState.h"

namespace Quarro {

LevelResult::LevelResult(LevelResultEnum result, LevelRewardContainer reward,
                         const Quarro::DropState& dropState, int previousStars, int currentStars)
    : Result(result),
      Reward(std::move(reward)),
      DropState(dropState),
      PreviousStars(previousStars),
      CurrentStars(currentStars) {}

const std::shared_ptr<const LevelResult>& LevelResult::None() {
    // Made on the first call and then shared by all callers, so it must stay unchanged.
    static const std::shared_ptr<const LevelResult> emptyResult = std::make_shared<LevelResult>(
        LevelResultEnum::None, LevelRewardContainer::Empty(), Quarro::DropState::Empty(), 0, 0);
    return emptyResult;
}

bool LevelResult::ItemsCompleted() const {
    // Passes on whether the level was won, since the drop state itself isn't told the outcome.
    return DropState.ItemsCompleted(Result == LevelResultEnum::Success);
}

bool LevelResult::CurrencyCompleted() const { return DropState.GoldCompleted(); }

}  // namespace Quarro
