/*
 * Fills a board with a cell's price and fades it in half a second after it is placed, with the
 * currency drawn as an inline sprite.
 */
#include "game/map/hud/CellHud.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/CurrencyDatabase.h"
#include "game/map/hud/MapHudModel.h"

namespace Quarro {

REGISTER_COMPONENT(CellHud, SortingGroup);

void CellHud::Describe(Description<CellHud>& fields) { fields.Require("PriceText", &CellHud::PriceText); }

void CellHud::Setup(const CellHUDData& data) {
    // The cell itself appears first.
    constexpr double DelaySeconds = 0.5;
    Place(data.Cell);
    // An amount of 50 gives "-50 " followed by the sprite tag.
    PriceText->Text = Format("-{0} {1}", data.Price.Amount,
                             CurrencyDatabase::Instance()->GetInlineSpriteTag(data.Price.Currency));
    Appear(false, DelaySeconds);
}

}  // namespace Quarro
