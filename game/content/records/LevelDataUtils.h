#pragma once

#include "engine/base/Guid.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/items/WorldItem.h"
#include "game/content/records/LevelData.h"

#include <algorithm>

namespace Quarro {

// Gives a copied level's objects new ids. With the old ones, objects that the player has collected in the
// original would be missing from the copy.
inline void RenewObjectIds(LevelData& copy) {
    for (BasicObjectData& object : copy.Static.Objects) object.Id = Guid::New().ToText();
}

// Whether the level has a gateway of this kind, such as a `StartItem`. Its world needn't be loaded.
template <class Gateway>
bool HasGateway(const LevelData& level) {
    GatewayDatabase database("");
    database.AddFolder(level.World()->GatewaysLabel);
    auto isGateway = [&database](const BasicObjectData& object) {
        return std::dynamic_pointer_cast<const Gateway>(database.GetItem(object.ItemId)) != nullptr;
    };
    const auto& gateways = level.Static.Gateways;
    return std::ranges::any_of(level.Static.Objects, isGateway) ||
           (gateways && std::ranges::any_of(*gateways, isGateway));
}

}  // namespace Quarro
