/*
 * Registers items for world maps. `MapInteractiveItem` has the same fields and differs only in
 * what `NotDecor` returns.
 */
#include "game/content/items/MapPlaceableItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(MapPlaceableItem, "items/map");
REGISTER_TYPE(MapPlaceableItem, MapInteractiveItem, "MapInteractiveItem");

void MapPlaceableItem::Describe(Description<MapPlaceableItem>& fields) {
    fields.Include<PlaceableItem>().Add("DecorType", &MapPlaceableItem::DecorType);
}

}  // namespace Quarro
