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

// Connects a level with its windows: holds what they show, and passes on their commands. One per level scene.
class LevelUiModel {
public:
    using ExtraRewardEnum = Quarro::ExtraRewardEnum;

    // The level being loaded or played. Null until a level starts loading.
    Property<std::shared_ptr<const LevelData>> Data;
    // Leaves the level. The argument says whether it was won.
    Command<bool> Exit;
    Command<std::shared_ptr<const LevelResult>> ShowResult;
    // Restarts the level if the player can pay for that. Returns whether he has paid.
    ReactiveOperation<Unit, bool> Restart;
    Property<CurrencyAmount> RestartPrice{CurrencyAmount::Energy(0)};

    // The game stops while the pause window (`IsPaused`) or the boost list (`IsInventoryFocused`) is open.
    Property<bool> IsPaused;
    Property<bool> IsInventoryFocused;

    // Where the result window offers more gold for watching a video, if at all.
    Property<ExtraRewardEnum> ExtraRewardState;
    // Shows a video, and pays the level's gold once more if the player watches it.
    Command<> GetExtraReward{ExtraRewardState |
                             Select([](ExtraRewardEnum place) { return !IsDisabled(place); }) |
                             ToProperty(false)};
};

}  // namespace Quarro
