#pragma once

#include "game/economy/inventory/BoostData.h"
#include "game/economy/inventory/IBoostController.h"
#include "game/economy/inventory/ToolsetProvider.h"

#include <vector>

namespace Quarro {

// The player's boosts. `UnlockBoost` and `UpgradeBoost` return whether they changed anything. All methods
// that take a type throw `std::out_of_range` if the game has no such boost.
class IBoostsToolset {
public:
    virtual ~IBoostsToolset() = default;

    virtual ReadOnlyProperty<BoostData> ObserveBoost(BoostTypeEnum type) const = 0;
    virtual std::vector<ReadOnlyProperty<BoostData>> GetBoostsEnumerable() const = 0;
    virtual bool UnlockBoost(BoostTypeEnum type) = 0;
    virtual bool UpgradeBoost(BoostTypeEnum type) = 0;
    // Whether the player has such a boost and may use it now. Of some types, only one can be active at a
    // time.
    virtual bool CanUseBoost(BoostTypeEnum type) const = 0;
    // Takes one boost from the player and activates the controller. If `CanUseBoost` is false, only logs an
    // error.
    virtual void UseBoost(BoostTypeEnum type, IBoostController& controller) = 0;
    // Takes all boosts away from the player, and locks them again.
    virtual void ResetBoosts() = 0;
    // Gives the player one boost. Does nothing if the type is locked, or if he already has as many as its
    // level allows.
    virtual void RestoreBoost(BoostTypeEnum type) = 0;
};

using IBoostsToolsetProvider = ToolsetProvider<IBoostsToolset>;

}  // namespace Quarro
