#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/app/values/TileTypeEnum.h"

namespace Quarro {

class AdvancedButtonWrapper;

// A button that selects which tile to paint.
class TileBrush : public ComponentOf<TileBrush, UiElement> {
public:
    static void Describe(Description<TileBrush>& fields);

    TileTypeEnum Tile = TileTypeEnum::Empty;

    // Call this once. `tile` is the selected tile, and must outlive the button.
    void BindTo(Property<TileTypeEnum>& tile);
    void Select(bool isSelected) const;

private:
    Ref<SceneObject> _frame;
    Ref<AdvancedButtonWrapper> _button;
};

}  // namespace Quarro
