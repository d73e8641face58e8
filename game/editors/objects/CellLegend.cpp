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

void CellLegend::Setup(const Color& base, const Color& occupied, const Color& linked) const {
    _baseCellImage->Color = base;
    _occupiedCellImage->Color = occupied;
    _linkedCellImage->Color = linked;
}

}  // namespace Quarro
