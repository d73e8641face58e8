/*
 * Registers gateways as assets, with starts and exits as named subtypes that share the field
 * description of `GatewayItem`.
 */
#include "game/content/items/GatewayItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(GatewayItem, "items/gateways");
REGISTER_TYPE(GatewayItem, StartItem, "StartItem");
REGISTER_TYPE(GatewayItem, ExitItem, "ExitItem");

void GatewayItem::Describe(Description<GatewayItem>& fields) {
    fields.Include<PlaceableItem>().Add("Height", &GatewayItem::Height);
}

}  // namespace Quarro
