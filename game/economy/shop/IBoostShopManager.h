#pragma once

#include "game/app/ReactiveOperation.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/economy/inventory/BoostData.h"

namespace Quarro {

// Sells boosts one at a time: select a type, then buy. While a purchase is in progress, no other can begin.
// Each scene with a boost shop has its own manager.
class IBoostShopManager {
public:
    virtual ~IBoostShopManager() = default;

    // Open and close the shop's window.
    virtual Command<>& OpenShop() = 0;
    virtual Command<>& CloseShop() = 0;

    // Buys the selected boost at the price of its upgrade level, and unlocks it if necessary. Disabled if the
    // player can't pay, or if his bag can't hold another boost of this type.
    virtual Command<>& Buy() = 0;
    // Asks the player to confirm, then buys the selected boost for crystals. Disabled if the boost is locked,
    // or if the bag can't hold another.
    virtual Command<>& BuyForCrystals() = 0;
    // Gives the player the selected boost for free, for testing. Does nothing if the bag can't hold another.
    virtual Command<>& TEST_Buy() = 0;
    // Asks the player whether he agrees to a price in crystals. `BoostPurchasePopup` supplies the answer.
    virtual ReactiveOperation<CurrencyAmount, bool>& ConfirmBuyForCrystals() = 0;

    virtual ReadOnlyProperty<BoostData> SelectedBoostData() const = 0;
    virtual Property<BoostTypeEnum>& SelectedBoostType() = 0;
};

}  // namespace Quarro
