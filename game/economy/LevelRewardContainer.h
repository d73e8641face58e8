#pragma once

#include "game/app/values/CurrencyAmount.h"

#include <map>
#include <memory>
#include <string>

namespace Quarro {

struct CollectableItem;

// What the player earned in one attempt at a level.
struct LevelRewardContainer {
    std::map<CurrencyEnum, CurrencyAmount> CurrencyReward;
    // The items collected, by the ids of their objects in the level.
    std::map<std::string, std::shared_ptr<const CollectableItem>> ObjectsCollected;

    static const LevelRewardContainer& Empty() {
        static const LevelRewardContainer empty;
        return empty;
    }

    // Returns 0 if the player earned none.
    int AmountOf(CurrencyEnum currency) const {
        auto found = CurrencyReward.find(currency);
        return found == CurrencyReward.end() ? 0 : found->second.Amount;
    }
};

}  // namespace Quarro
