/*
 * Registers ruins as an asset type and binds their field names to members, so a ruin is pure data.
 */
#include "game/content/items/RuinItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(RuinItem, "items/ruins");

void RuinItem::Describe(Description<RuinItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("Duration", &RuinItem::Duration)
        .Add("Price", &RuinItem::Price)
        .Add("Reward", &RuinItem::Reward);
}

}  // namespace Quarro
