#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/ObservableList.h"
#include "game/app/ReactiveOperation.h"
#include "game/ui/events/IReminderSource.h"

#include <memory>

namespace Quarro {

struct ShopProductData;
struct ShopSegmentData;

// The shop, whose offers change by themselves. It reminds of new ones.
class IShop : public IReminderSource {
public:
    // In UTC.
    virtual ReadOnlyProperty<DateTime> NextRefreshTime() const = 0;
    // Its window opens.
    virtual Command<>& Open() = 0;
    virtual const ObservableList<std::shared_ptr<const ShopSegmentData>>& Segments() const = 0;
    // Answers whether it was bought.
    virtual ReactiveOperation<std::shared_ptr<const ShopProductData>, bool>& BuyProduct() = 0;
    // Nothing else is being bought.
    virtual ReadOnlyProperty<bool> CanPurchase() const = 0;
};

}  // namespace Quarro
