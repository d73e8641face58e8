#pragma once

#include "engine/device/Store.h"
#include "engine/flow/Property.h"
#include "game/app/values/InAppProduct.h"

#include <functional>

namespace Quarro {

// `Delayed`: the player has paid, but the product couldn't be delivered, or the delivery couldn't be saved.
// The store reports the purchase again when the game next starts.
NAMED_ENUM(PurchaseResult, Fail = 0, Success = 1, Delayed = 2)

// Sells products for real money.
class IPurchaseManager {
public:
    // Gives the player what he has bought, synchronously. Returns false if the product is unknown.
    using Deliver = std::function<bool(const InAppProduct& product)>;
    virtual ~IPurchaseManager() = default;

    // Connects to the store. The store may report purchases from earlier runs at once, so `deliver` must be
    // ready to handle them.
    virtual void Begin(Deliver deliver) = 0;
    // Calls `onResult` once the store has answered, unless another purchase has started by then.
    virtual void BuyProduct(const InAppProduct& product, std::function<void(PurchaseResult)> onResult) = 0;
    // Whether the store has sent its offers. Until then, `BuyProduct` fails.
    virtual bool IsLoaded() const = 0;
    // The store's offer for the product. Its price is "-" until the store has answered.
    virtual ReadOnlyProperty<StoreOffer> Metadata(const InAppProduct& product) const = 0;
};

}  // namespace Quarro
