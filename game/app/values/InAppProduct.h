#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/device/Store.h"
#include "game/Namespaces.h"

#include <map>
#include <string>

namespace Quarro {

using InAppProductType = StoreProductType;
NAMED_ENUM(PurchasePlatforms, GooglePlay = 0, AppleAppStore = 1, MacAppStore = 2)

// Something that is sold for real money. An asset.
struct InAppProduct {
    static void Describe(Engine::Description<InAppProduct>& fields);

    std::string Id;
    InAppProductType ProductType = InAppProductType::Consumable;
    // The product's id in each store.
    std::map<PurchasePlatforms, std::string> Names;
    // A note for developers. Players never see it.
    std::string Description;
};

}  // namespace Quarro
