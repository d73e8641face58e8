#pragma once

#include "game/app/values/CurrencyAmount.h"
#include "game/app/values/EmoTypeEnum.h"
#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// Whether an item comes back after being collected: never at that place, never anywhere, or always.
NAMED_ENUM(RecollectPolicyEnum, OncePerObject = 0, OncePerItem = 1, Repeatable = 2)

NAMED_ENUM(CollectableTypeEnum, Collection = 0, CurrencyContainer = 1)

// Something that Pelko picks up in a level: a piece of a collection, or an amount of a currency.
struct CollectableItem : PlaceableItem {
    using TypeEnum = CollectableTypeEnum;
    static void Describe(Description<CollectableItem>& fields);

    TypeEnum Type = TypeEnum::Collection;
    RecollectPolicyEnum RecollectPolicy = RecollectPolicyEnum::OncePerObject;
    // For windows that show it large.
    AssetRef<Sprite> LargeIconRef;
    // What Pelko feels before and after he takes it.
    EmoTypeEnum EmotionBefore = EmoTypeEnum::None;
    EmoTypeEnum EmotionAfter = EmoTypeEnum::None;
    // It can lie inside a tile and fall out of it. For other items, the tile is emptied.
    bool CanBeBurried = false;
    Quarro::CurrencyAmount CurrencyAmount;

    bool IsGoldContainer() const;
    // Null if it has none, or if loading it fails, which is logged.
    Task<std::shared_ptr<Sprite>> LoadLargeIcon() const { co_return LargeIconRef.Load(); }
};

}  // namespace Quarro
