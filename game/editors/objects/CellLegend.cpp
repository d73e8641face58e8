#include "game/editors/objects/CellLegend.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"

namespace Quarro {

REGISTER_COMPONENT(CellLegend);

void CellLegend::Describe(Description<CellLegend>& fields) {
    fields.Require("BaseCellImage", &CellLegend::_baseCellImage)
        .Require("OccupiedCellImage", &CellLegend::_occupiedCellImage)
        .Require("LinkedCellImage", &CellLegend::_linkedCellImage);
}

void CellLegend::Setup(const Color& baseColor, const Color& occupiedColor, const Color& linkedColor) const {
    _baseCellImage->Color = baseColor;
    _occupiedCellImage->Color = occupiedColor;
    _linkedCellImage->Color = linkedColor;
}

}  // namespace Quarro
