#pragma once

#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/HudBase.h"

namespace Quarro {

struct CellHUDData;

// The price of a cell, shown above the cell.
class CellHud : public ComponentOf<CellHud, HudBase> {
public:
    static void Describe(Description<CellHud>& fields);

    Ref<TextRenderer> PriceText;

    void Setup(const CellHUDData& data);
};

}  // namespace Quarro
