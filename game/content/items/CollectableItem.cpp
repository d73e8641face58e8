/*
 * Registers collectable items as assets, describes their fields on top of those of placeable
 * items, and tells containers of gold from other collectables.
 */
#include "game/content/items/CollectableItem.h"

#include "engine/data/AssetType.h"
#include "game/app/values/CurrencyEnum.h"

namespace Quarro {

REGISTER_ASSET(CollectableItem, "items/collectables");

void CollectableItem::Describe(Description<CollectableItem>& fields) {
    fields.Include<PlaceableItem>()
        .Add("Type", &CollectableItem::Type)
        .Add("RecollectPolicy", &CollectableItem::RecollectPolicy)
        .Add("LargeIconRef", &CollectableItem::LargeIconRef)
        .Add("EmotionBefore", &CollectableItem::EmotionBefore)
        .Add("EmotionAfter", &CollectableItem::EmotionAfter)
        .Add("CanBeBurried", &CollectableItem::CanBeBurried)
        .Add("CurrencyAmount", &CollectableItem::CurrencyAmount);
}

// Both tests are needed, as items of type `Collection` have a `CurrencyAmount` too. The amount
// itself doesn't matter: a gold container with 0 still counts.
bool CollectableItem::IsGoldContainer() const {
    return Type == TypeEnum::CurrencyContainer && CurrencyAmount.Currency == CurrencyEnum::Gold;
}

}  // namespace Quarro
