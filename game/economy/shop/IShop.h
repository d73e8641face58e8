#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/shop/ShopProductData.h"
#include "game/ui/events/IReminderSource.h"

#include <memory>

namespace Quarro {

// The shop. Its offers are replaced at regular intervals. `ReminderCount` is 1 if they have changed since the
// player's last visit, and otherwise 0.
class IShop : public IReminderSource {
public:
    // When the offers change next, in UTC.
    virtual ReadOnlyProperty<DateTime> NextRefreshTime() const = 0;
    // Opens the shop's window.
    virtual Command<>& Open() = 0;
    virtual const ObservableList<ShopSegmentData>& Segments() const = 0;
    // Buys an offer, and emits whether that worked. Always fails for boosts, which the boost shop sells.
    virtual ReactiveOperation<ShopProductData, bool>& BuyProduct() = 0;
    // False during a purchase. Paying with real money or by watching a video may take long: after 3 seconds,
    // the player can buy again even if the purchase hasn't ended.
    virtual ReadOnlyProperty<bool> CanPurchase() const = 0;
};

}  // namespace Quarro
