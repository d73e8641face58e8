#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The layers of a level, from back to front. Each value is the layer's sorting order, to which an object can
// add a small offset.
NAMED_ENUM(GraphicsLayerEnum, BackgroundLayer1 = 0, BackgroundLayer2 = 10, DecorLayer1 = 20,
           MechanicsLayerBack = 21, PlatformBottom = 30, PlatformTop = 40, DecorLayer2 = 50,
           MechanicsLayer1 = 60, CharacterLayer = 70, ItemLayer = 80, MechanicsLayer2 = 90, DecorLayer3 = 100,
           TileBottom = 110, TileTop = 120, DecorLayer4 = 130, FrameLayer1 = 190, FrameLayer2 = 200)

// Groups of layers: a filter covers the layers whose names contain its own name, and `Any` covers all. See
// `LayerUtils::GetFiltered`.
NAMED_ENUM(LayerFilterEnum, Any = 0, BackgroundLayer = 10, DecorLayer = 20, MechanicsLayer = 30,
           ItemLayer = 40, CharacterLayer = 50, FrameLayer = 60)

// The layers and filters of world maps.
NAMED_ENUM(MapGraphicsLayerEnum, SideLayer = -200, TileLayer = -100, PatternsLayer = 0, RoadsLayer = 100,
           FramesLayer = 150, DecorLayer1 = 200, DecorLayer2 = 300)
NAMED_ENUM(MapLayerFilterEnum, Any = 0, DecorLayer = 10, RoadsLayer = 20, PatternsLayer = 30)

}  // namespace Quarro
