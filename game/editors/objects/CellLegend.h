#pragma once

#include "engine/base/Color.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

// The legend for the colours in which `ObjectMover` shows an object's cells: the base cell, where the object
// is placed; occupied ones, which it fills as well; and linked ones, with the ground that it stands on or in.
class CellLegend : public ComponentOf<CellLegend, UiElement> {
public:
    static void Describe(Description<CellLegend>& fields);

    void Setup(const Color& baseColor, const Color& occupiedColor, const Color& linkedColor) const;

private:
    Ref<UiImage> _baseCellImage;
    Ref<UiImage> _occupiedCellImage;
    Ref<UiImage> _linkedCellImage;
};

}  // namespace Quarro
