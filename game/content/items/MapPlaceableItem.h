#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

NAMED_ENUM(MapItemTypeEnum, None = 0, StaticObstacle = 1)

// An item that can be placed on a world map.
struct MapPlaceableItem : PlaceableItem {
    static void Describe(Description<MapPlaceableItem>& fields);

    // A `StaticObstacle` blocks its cell for good.
    MapItemTypeEnum DecorType = MapItemTypeEnum::None;

    // Whether the player can interact with objects of this item.
    virtual bool NotDecor() const { return false; }
};

// A level, a gate, a ruin or a portal.
struct MapInteractiveItem : MapPlaceableItem {
    bool NotDecor() const override { return true; }
};

}  // namespace Quarro
