#pragma once

#include "game/app/values/CurrencyAmount.h"
#include "game/app/values/EmoTypeEnum.h"
#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// How often an item can be collected: once in each place where it lies, only once in the whole game, or any
// number of times.
NAMED_ENUM(RecollectPolicyEnum, OncePerObject = 0, OncePerItem = 1, Repeatable = 2)

NAMED_ENUM(CollectableTypeEnum, Collection = 0, CurrencyContainer = 1)

// Something that Pelko picks up in a level: a piece of a collection, or an amount of a currency.
struct CollectableItem : PlaceableItem {
    using TypeEnum = CollectableTypeEnum;
    static void Describe(Description<CollectableItem>& fields);

    TypeEnum Type = TypeEnum::Collection;
    RecollectPolicyEnum RecollectPolicy = RecollectPolicyEnum::OncePerObject;
    // A large picture of the item, which isn't shown anywhere yet.
    AssetRef<Sprite> LargeIconRef;
    // The emotions that Pelko shows before and after he takes the item.
    EmoTypeEnum EmotionBefore = EmoTypeEnum::None;
    EmoTypeEnum EmotionAfter = EmoTypeEnum::None;
    // Whether the item can be buried in a tile that Pelko must dig first. If not, building the level empties
    // the item's cell.
    bool CanBeBurried = false;
    Quarro::CurrencyAmount CurrencyAmount;

    bool IsGoldContainer() const;
    // Null if the item has no large icon, or if loading it fails, which is logged.
    Task<std::shared_ptr<Sprite>> LoadLargeIcon() const { co_return LargeIconRef.TryLoad(); }
};

}  // namespace Quarro
