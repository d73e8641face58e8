#pragma once

#include "game/app/ReactiveOperation.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/economy/inventory/BoostData.h"

namespace Quarro {

// Sells boosts, one at a time: choose its type, then buy. One for each scene that has such a shop.
class IBoostShopManager {
public:
    virtual ~IBoostShopManager() = default;

    // Its window follows these.
    virtual Command<>& OpenShop() = 0;
    virtual Command<>& CloseShop() = 0;

    // For the price of the boost's level. Unlocks it if need be.
    virtual Command<>& Buy() = 0;
    // Only what is unlocked. Asks first.
    virtual Command<>& BuyForCrystals() = 0;
    virtual Command<>& TEST_Buy() = 0;
    // Shows the price in crystals and answers whether the player agrees.
    virtual ReactiveOperation<CurrencyAmount, bool>& ConfirmBuyForCrystals() = 0;

    virtual ReadOnlyProperty<BoostData> SelectedBoostData() const = 0;
    virtual Property<BoostTypeEnum>& SelectedBoostType() = 0;
};

}  // namespace Quarro
