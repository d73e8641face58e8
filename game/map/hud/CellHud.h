#pragma once

#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/HudBase.h"

namespace Quarro {

struct CellHUDData;

// Shows the price of a cell above it.
class CellHud : public ComponentOf<CellHud, HudBase> {
public:
    static void Describe(Description<CellHud>& fields);

    Ref<TextRenderer> PriceText;

    void Setup(const CellHUDData& data);
};

}  // namespace Quarro
