/*
 * Registers products as assets under "items/products" and maps field names to members, so the
 * quoted names must match the asset data.
 */
#include "game/app/values/InAppProduct.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(InAppProduct, "items/products");

void InAppProduct::Describe(Engine::Description<InAppProduct>& fields) {
    fields.Add("Id", &InAppProduct::Id)
        .Add("ProductType", &InAppProduct::ProductType)
        .Add("Names", &InAppProduct::Names)
        .Add("Description", &InAppProduct::Description);
}

}  // namespace Quarro
