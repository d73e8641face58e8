#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// Where Pelko enters or leaves a level.
struct GatewayItem : PlaceableItem {
    static void Describe(Description<GatewayItem>& fields);

    // Cells that it fills, from its place upwards.
    int Height = 1;
};

struct StartItem : GatewayItem {};
struct ExitItem : GatewayItem {};

}  // namespace Quarro
