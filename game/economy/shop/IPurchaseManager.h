#pragma once

#include "engine/device/Store.h"
#include "engine/flow/Property.h"
#include "game/app/values/InAppProduct.h"

#include <functional>

namespace Quarro {

// `Delayed`: the player has paid, but not what he paid for. He gets it as soon as that is possible.
NAMED_ENUM(PurchaseResult, Fail = 0, Success = 1, Delayed = 2)

// Sells what costs real money.
class IPurchaseManager {
public:
    // Gives the player what he has bought, in the same step. False if there is no way to.
    using Deliver = std::function<bool(const InAppProduct& product)>;
    virtual ~IPurchaseManager() = default;

    // Opens the store. Then it may tell at once what was bought before the last end, so whoever delivers must
    // be ready.
    virtual void Begin(Deliver deliver) = 0;
    // `onResult` is called once, unless the store keeps silent or something else is bought before.
    virtual void BuyProduct(const InAppProduct& product, std::function<void(PurchaseResult)> onResult) = 0;
    virtual bool IsLoaded() const = 0;
    // As the store calls it, and "-" for its price until it has answered.
    virtual ReadOnlyProperty<StoreOffer> Metadata(const InAppProduct& product) const = 0;
};

}  // namespace Quarro
