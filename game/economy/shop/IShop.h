#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/shop/ShopProductData.h"
#include "game/ui/events/IReminderSource.h"

#include <memory>

namespace Quarro {

// The shop, whose offers change by themselves. It reminds of new ones.
class IShop : public IReminderSource {
public:
    // In UTC.
    virtual ReadOnlyProperty<DateTime> NextRefreshTime() const = 0;
    // Its window opens.
    virtual Command<>& Open() = 0;
    virtual const ObservableList<ShopSegmentData>& Segments() const = 0;
    // Answers whether it was bought.
    virtual ReactiveOperation<ShopProductData, bool>& BuyProduct() = 0;
    // Nothing else is being bought.
    virtual ReadOnlyProperty<bool> CanPurchase() const = 0;
};

}  // namespace Quarro
