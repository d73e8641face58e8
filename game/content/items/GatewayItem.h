#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// Where Pelko enters or leaves a level.
struct GatewayItem : PlaceableItem {
    static void Describe(Description<GatewayItem>& fields);

    // The number of open cells that the gateway needs, from its own cell upwards.
    int Height = 1;
};

struct StartItem : GatewayItem {};
struct ExitItem : GatewayItem {};

}  // namespace Quarro
