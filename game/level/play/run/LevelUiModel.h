#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "game/app/ReactiveOperation.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/app/values/ExtraRewardEnum.h"
#include "game/content/records/LevelData.h"
#include "game/level/rewards/LevelResult.h"

#include <memory>

namespace Quarro {

// What a level's windows show, and what they ask for. One for each level scene.
class LevelUiModel {
public:
    using ExtraRewardEnum = Quarro::ExtraRewardEnum;

    // Null until the first level is asked for.
    Property<std::shared_ptr<const LevelData>> Data;
    // Leaves the level: true if it was won.
    Command<bool> Exit;
    Command<std::shared_ptr<const LevelResult>> ShowResult;
    // Answers whether the player has paid for it.
    ReactiveOperation<Unit, bool> Restart;
    Property<CurrencyAmount> RestartPrice{CurrencyAmount::Energy(0)};

    // Either of them stops the game.
    Property<bool> IsPaused;
    Property<bool> IsInventoryFocused;

    Property<ExtraRewardEnum> ExtraRewardState;
    // Pays the gold once more, for watching a video.
    Command<> GetExtraReward{ExtraRewardState |
                             Select([](ExtraRewardEnum place) { return !IsDisabled(place); }) |
                             ToProperty(false)};
};

}  // namespace Quarro
