#include "game/editors/levels/TileBrush.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(TileBrush);

void TileBrush::Describe(Description<TileBrush>& fields) {
    fields.Add("Tile", &TileBrush::Tile)
        .Require("Frame", &TileBrush::_frame)
        .Require("Button", &TileBrush::_button);
}

void TileBrush::BindTo(Property<TileTypeEnum>& tile) {
    tile.Subscribe([this](TileTypeEnum type) { Select(type == Tile); }).AddTo(UntilDestroyed);
    _button->OnClick().Subscribe([this, &tile] { tile.Set(Tile); }).AddTo(UntilDestroyed);
}

void TileBrush::Select(bool isSelected) const { _frame->SetActive(isSelected); }

}  // namespace Quarro
