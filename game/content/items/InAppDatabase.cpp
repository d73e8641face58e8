/*
 * Registers the list of products and finds a product in it by its id.
 */
#include "game/content/items/InAppDatabase.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(InAppDatabase, "Databases/InAppDatabase");

void InAppDatabase::Describe(Description<InAppDatabase>& fields) {
    fields.Add("InApps", &InAppDatabase::InApps);
}

// Returns the first product with this id. `InApps` must not contain null pointers, as the search
// reads the id of each product it passes.
InAppDatabase::ProductPointer InAppDatabase::Get(std::string_view id) const {
    auto found = std::ranges::find(
        InApps, id, [](const ProductPointer& product) -> std::string_view { return product->Id; });
    return found == InApps.end() ? nullptr : *found;
}

}  // namespace Quarro
