/*
 * Registers the pictures for amounts of currencies and chooses one in two steps: first the group
 * of the currency, then the picture for the amount.
 */
#include "game/content/items/ProductIconsDatabase.h"

#include "engine/data/AssetType.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(ProductIconsDatabase, "Databases/ProductIconsDatabase");

void ProductIconsDatabase::IconData::Describe(Description<IconData>& fields) {
    fields.Add("Amount", &IconData::Amount).Add("IconAddress", &IconData::IconAddress);
}

void ProductIconsDatabase::IconGroupData::Describe(Description<IconGroupData>& fields) {
    fields.Add("Currency", &IconGroupData::Currency).Add("Icons", &IconGroupData::Icons);
}

void ProductIconsDatabase::Describe(Description<ProductIconsDatabase>& fields) {
    fields.Add("IconsData", &ProductIconsDatabase::IconsData);
}

// Takes the first picture whose `Amount` isn't below the requested one. With pictures for 100, 500
// and 1000, an amount of 100 gets the first, 101 the second, and 5000 falls back to the last. In
// an unsorted list, an early large picture would hide the smaller ones after it.
AssetRef<Sprite> ProductIconsDatabase::Get(const CurrencyAmount& amount) const {
    auto group = std::ranges::find(IconsData, amount.Currency, &IconGroupData::Currency);
    // A group without pictures must be caught here, as calling `back` on an empty list below would
    // be undefined.
    if (group == IconsData.end() || group->Icons.empty()) return {};
    auto icon = std::ranges::find_if(group->Icons,
                                     [&](const IconData& data) { return data.Amount >= amount.Amount; });
    return icon == group->Icons.end() ? group->Icons.back().IconAddress : icon->IconAddress;
}

}  // namespace Quarro
