#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/app/values/TileTypeEnum.h"

namespace Quarro {

class AdvancedButtonWrapper;

// Chooses what taps on the level paint.
class TileBrush : public ComponentOf<TileBrush, UiElement> {
public:
    static void Describe(Description<TileBrush>& fields);

    TileTypeEnum Tile = TileTypeEnum::Empty;

    // Once; the brush of now must live longer.
    void BindTo(Property<TileTypeEnum>& tile);
    void Select(bool isSelected) const;

private:
    Ref<SceneObject> _frame;
    Ref<AdvancedButtonWrapper> _button;
};

}  // namespace Quarro
